import { getUrlFileName } from '../../core/utils/urls';

const IMAGE_MARKS = ['.jpg', '.jpeg', '.png', '.gif', '.webp', '.bmp', 'image'];
/** File systems take no more than 255 bytes, and some are needed for the time and the extension. */
const MAX_NAME_LENGTH = 120;

const clean = (text: string) => text.replace(/[^\w.-]/g, '_').slice(-MAX_NAME_LENGTH);

/** One picture among the addresses, and all of them go the way of pictures. */
export const isForAlbum = (urls: readonly unknown[], type: unknown) =>
  type === 'image' || urls.some((url) => IMAGE_MARKS.some((mark) => String(url).toLowerCase().includes(mark)));

/** What the file of a web address is called on the phone. Nothing of the address can lead out of the folder. */
export function chooseFileName(url: string, defaultExtension: string, now: number) {
  const name = getUrlFileName(url) || `file_${now}`;
  const [, extension = ''] = /\.([^.]*)$/.exec(name) ?? [];
  return `${clean(name)}_${now}.${clean(extension) || defaultExtension}`;
}
