import { getUserInfo, logoffByPhone } from 'native-features/src/account/nativeUserCenter';
import { getServiceMessage, isSignedOut } from 'native-features/src/core/requests/errors';
import { withTimeout } from 'native-features/src/core/utils/withTimeout';

/** `unknown`: the service may have deleted the account, or may still do so. */
export type DeletionOutcome = 'deleted' | 'notDeleted' | 'unknown';

const CHECK_TIMEOUT_MS = 5000;
/** Several checks, as a slow service may still be deleting the account. */
const CHECK_DELAYS_MS = [500, 2000, 4000];

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** An expired login means that the account is deleted, as the login was valid a moment ago. */
const checkAccount = (): Promise<DeletionOutcome> =>
  withTimeout(getUserInfo(), CHECK_TIMEOUT_MS).then(
    (account) => (account ? 'notDeleted' : 'unknown'),
    (error) => (isSignedOut(error) ? 'deleted' : 'unknown'),
  );

/** Rejects with the service's error. If no response arrives, checks whether the account still exists. */
export async function requestDeletion(code: string): Promise<DeletionOutcome> {
  try {
    await logoffByPhone(code);
    return 'deleted';
  } catch (error) {
    if (getServiceMessage(error) !== undefined) throw error;
  }
  let outcome: DeletionOutcome = 'unknown';
  for (const ms of CHECK_DELAYS_MS) {
    await wait(ms);
    outcome = await checkAccount();
    if (outcome === 'deleted') break;
  }
  return outcome;
}
