import { getUrlFileName } from '../../core/utils/urls';

const IMAGE_KEYWORDS = ['.jpg', '.jpeg', '.png', '.gif', '.webp', '.bmp', 'image'];
/** File systems allow 255 bytes. The time and the extension are added to the name. */
const MAX_NAME_LENGTH = 120;

const sanitize = (text: string) => text.replace(/[^\w.-]/g, '_').slice(-MAX_NAME_LENGTH);

/** If one of the URLs is an image, all files are saved to the album. */
export const isForAlbum = (urls: readonly unknown[], type: unknown) =>
  type === 'image' || urls.some((url) => IMAGE_KEYWORDS.some((keyword) => String(url).toLowerCase().includes(keyword)));

/** A unique file name for a download. It has no path separators, so the URL can't choose another folder. */
export function chooseFileName(url: string, defaultExtension: string, now: number) {
  const name = getUrlFileName(url) || `file_${now}`;
  const [, extension = ''] = /\.([^.]*)$/.exec(name) ?? [];
  return `${sanitize(name)}_${now}.${sanitize(extension) || defaultExtension}`;
}
