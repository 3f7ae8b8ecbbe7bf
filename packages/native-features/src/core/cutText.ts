import { showToast } from './toast';

/** Some characters take two places. None is cut in half. */
export const cutText = (text: string, limit: number) => text.slice(0, limit).replace(/[\uD800-\uDBFF]$/, '');

/**
 * The same for what the user has just entered: they are told when something is lost. A text that came longer loses
 * nothing while they correct it.
 */
export function keepWithin(text: string, limit: number, former = '') {
  if (text.length <= limit || former.length > limit) return text;
  showToast(`文字超出${limit}字限制，已自动截断`);
  return cutText(text, limit);
}
