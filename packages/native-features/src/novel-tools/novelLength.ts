import { showToast } from '../core/toast';

const MIN_LENGTH = 500;

/** Shorter texts give no video, and the user is told so. */
export function isLongEnough(text: string) {
  const isEnough = text.length >= MIN_LENGTH;
  if (!isEnough) showToast('请输入或粘贴500字以上的小说章节');
  return isEnough;
}
