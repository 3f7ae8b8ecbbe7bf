import { whileLoading } from '../../components/loading/loadingCard';
import { checkSensitiveApi } from '../../core/api/contentCheckApi';
import { isSignedOut } from '../../core/request/serviceClient';
import { showToast } from '../../core/toast';

/** Whether a video may carry the text and the user still waits for that. They are told if it may not. */
export async function checkWatermarkText(text: string, isWaiting: () => boolean) {
  try {
    // Covers the form, so that what was checked is what is used, once.
    await whileLoading('正在检测...', () => checkSensitiveApi({ text }));
  } catch (error) {
    if (!isSignedOut(error) && isWaiting()) showToast('内容包含敏感词，请修改后重试');
    return false;
  }
  return isWaiting();
}
