import { getUserInfo, logoffByPhone } from 'native-features/src/account/nativeUserCenter';
import { getServiceMessage, isSignedOut } from 'native-features/src/core/requests/errors';
import { withTimeout } from 'native-features/src/core/utils/withTimeout';

/** "unknown": the account may be gone, or go in a moment. */
export type Deletion = 'deleted' | 'kept' | 'unknown';

const ANSWER_WAIT_MS = 5000;
/** A slow service may still be at it. */
const PAUSES_MS = [500, 2000, 4000];

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** An account that answers is still there. The login was good a moment ago, so it only ends with the account. */
const askForAccount = (): Promise<Deletion> =>
  withTimeout(getUserInfo(), ANSWER_WAIT_MS).then(
    (account) => (account ? 'kept' : 'unknown'),
    (error) => (isSignedOut(error) ? 'deleted' : 'unknown'),
  );

/** Deletes the account. Rejects when the service refuses; where its answer is lost, it is asked how things stand. */
export async function requestDeletion(code: string): Promise<Deletion> {
  try {
    await logoffByPhone(code);
    return 'deleted';
  } catch (error) {
    if (getServiceMessage(error) !== undefined) throw error;
  }
  let outcome: Deletion = 'unknown';
  for (const ms of PAUSES_MS) {
    await pause(ms);
    outcome = await askForAccount();
    if (outcome === 'deleted') break;
  }
  return outcome;
}
