import { whileLoading } from '../../components/loading/loadingCard';
import { isTextAllowed } from '../isTextAllowed';

/** Whether a video may carry the text and the user still waits for that. */
export async function checkWatermarkText(text: string, isWaiting: () => boolean) {
  // Covers the form, so that what was checked is what is used, once.
  const mayPass = await whileLoading('正在检测...', () => isTextAllowed(text, isWaiting));
  return mayPass && isWaiting();
}
