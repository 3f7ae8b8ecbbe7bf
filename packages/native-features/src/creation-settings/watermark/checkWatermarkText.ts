import { withLoadingCard } from '../../components/loading/loadingCard';
import { getLengthErrorForToast, NAME_LIMIT } from '../../core/texts/textLimit';
import { showToast } from '../../core/toast';
import { isTextAllowed } from '../isTextAllowed';

/** Checks the length and the content of the text. Also returns false if the user has left during the check. */
export async function checkWatermarkText(text: string, isWaiting: () => boolean) {
  const problem = getLengthErrorForToast(text, NAME_LIMIT, '水印文案');
  if (problem) {
    showToast(problem);
    return false;
  }
  // The card blocks the form, so that the user can't change or submit the text during the check.
  const isAllowed = await withLoadingCard('正在检测...', () => isTextAllowed(text, isWaiting));
  return isAllowed && isWaiting();
}
