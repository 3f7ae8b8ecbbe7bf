import { useUserStore } from '../account/userStore';
import { emitTaskSubmitSuccess } from '../core/appEvents';
import { storage } from '../core/storage/keyValueStores';
import { CreationError, toCreationError } from '../creation/creationResult';
import { isOutcomeUnknown, pollUntilFound } from '../creation/pollUntilFound';

/**
 * Submissions that have not appeared in their comic: user and `key` → JSON text of `form`. Stored, as the app may end
 * before the response.
 */
const unconfirmed = storage('comicSubmissions');

/** Short, as the user waits for the submission that follows. */
const RECHECK_PAUSES_MS = [0, 2000, 4000];

type Submission<Result> = {
  /** The comic, and the image if only one is redrawn. */
  key: string;
  /** What the user has entered. It may differ at the next press. */
  form?: readonly unknown[];
  /** Rejects with a `CreationStop` if the service has rejected the request. */
  send: () => Promise<Result>;
  /** Resolves to nothing until the comic shows that the service has begun. `result`: of `send`, if it got a response. */
  find: (result?: Result) => Promise<Result | undefined>;
  /** True from a lost response until the comic could be checked. Until then the page must offer only that check. */
  onUnconfirmed: (isUnconfirmed: boolean) => void;
};

/**
 * Every billed request of a comic goes through this, so that one press is billed once. The returned function first looks
 * for a previous submission that is still unconfirmed, and submits only if the comic does not show it. Called again after
 * a lost response, it only looks.
 */
export function createSubmission<Result>({ key, form = [], send, find, onUnconfirmed }: Submission<Result>) {
  const formText = JSON.stringify(form);
  let isLost = false;

  async function check(pauses?: readonly number[]) {
    const found = await pollUntilFound(find, pauses).catch((error: unknown) => {
      throw toCreationError(error, '网络错误，请稍后再试');
    });
    onUnconfirmed(false);
    if (found) emitTaskSubmitSuccess();
    return found;
  }

  return async function submit(): Promise<Result> {
    const id = `${useUserStore.getState().userInfo.passid} ${key}`;
    const previous = unconfirmed.getString(id);
    if (isLost || previous) {
      const found = await check(isLost ? undefined : RECHECK_PAUSES_MS);
      if (found) {
        unconfirmed.delete(id);
        if (isLost || previous === formText) return found;
        throw new CreationError('上次提交的内容已经开始生成');
      }
      if (isLost) throw new CreationError('可能没有提交成功，请再试一次');
    }
    unconfirmed.set(id, formText);
    try {
      const result = await send();
      // Until the comic shows it, the page would offer the same submission again.
      if (await pollUntilFound(() => find(result)).catch(() => undefined)) unconfirmed.delete(id);
      return result;
    } catch (error) {
      if (isOutcomeUnknown(error)) {
        isLost = true;
        onUnconfirmed(true);
        return submit();
      }
      // The previous submission may still appear, and may even be the reason for the rejection.
      if (previous) unconfirmed.set(id, previous);
      else unconfirmed.delete(id);
      throw error;
    }
  };
}
