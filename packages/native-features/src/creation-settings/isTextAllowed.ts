import { checkSensitiveApi } from '../core/api/contentCheckApi';
import { getRefusal, hasBeenExplained, isSignedOut } from '../core/requests/serviceClient';
import { showToast } from '../core/toast';
import { isRecord } from '../core/values/records';

/** The service answered and let the text not pass, but has no words for why. */
const isSilentRefusal = (error: unknown) =>
  isRecord(error) && error.code !== undefined && !isSignedOut(error) && getRefusal(error) === undefined;

/** Whether the service lets a text pass. Whoever still waits for that learns why not. */
export async function isTextAllowed(text: string, isWaiting: () => boolean) {
  try {
    await checkSensitiveApi({ text });
    return true;
  } catch (error) {
    if (!isWaiting()) return false;
    if (isSilentRefusal(error)) showToast('内容包含敏感词，请修改后重试');
    else if (!hasBeenExplained(error)) showToast('网络错误，请稍后再试');
    return false;
  }
}
