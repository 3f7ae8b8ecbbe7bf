import { withLoadingCard } from '../../components/loading/loadingCard';
import { findTooLongProblem, NAME_LIMIT } from '../../core/texts/textLimit';
import { showToast } from '../../core/toast';
import { isTextAllowed } from '../isTextAllowed';

/** Whether a video may carry the text and the user still waits for that. */
export async function checkWatermarkText(text: string, isWaiting: () => boolean) {
  const problem = findTooLongProblem(text, NAME_LIMIT, '水印文案');
  if (problem) {
    showToast(problem);
    return false;
  }
  // Covers the form, so that what was checked is what is used, once.
  const mayPass = await withLoadingCard('正在检测...', () => isTextAllowed(text, isWaiting));
  return mayPass && isWaiting();
}
