import { checkSensitiveApi } from '../core/api/contentCheckApi';
import { showError } from '../core/requests/errors';
import { isRecord } from '../core/utils/records';

/** Checks a text for forbidden words. If the check fails while `isWaiting`, a toast shows why. */
export async function isTextAllowed(text: string, isWaiting: () => boolean) {
  try {
    await checkSensitiveApi({ text });
    return true;
  } catch (error) {
    // The service can reject a text without a message.
    const isRejected = isRecord(error) && error.code !== undefined;
    if (isWaiting()) showError(error, isRejected ? '内容包含敏感词，请修改后重试' : undefined);
    return false;
  }
}
