import { checkSensitiveApi } from '../core/api/contentCheckApi';
import { showError } from '../core/requests/errors';
import { isRecord } from '../core/utils/records';

/** Whether the service lets a text pass. Whoever still waits for that learns why not. */
export async function isTextAllowed(text: string, isWaiting: () => boolean) {
  try {
    await checkSensitiveApi({ text });
    return true;
  } catch (error) {
    // It may have let the text not pass without a word.
    const hasAnswered = isRecord(error) && error.code !== undefined;
    if (isWaiting()) showError(error, hasAnswered ? '内容包含敏感词，请修改后重试' : undefined);
    return false;
  }
}
