import { checkSensitiveApi } from '../core/api/contentCheckApi';
import { hasBeenExplained } from '../core/request/serviceClient';
import { showToast } from '../core/toast';

/** Whether the service lets a text pass. Whoever still waits for that learns why not. */
export async function isTextAllowed(text: string, isWaiting: () => boolean) {
  try {
    await checkSensitiveApi({ text });
    return true;
  } catch (error) {
    if (!hasBeenExplained(error) && isWaiting()) showToast('网络错误，请稍后再试');
    return false;
  }
}
