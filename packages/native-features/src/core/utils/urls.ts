import { PixelRatio } from 'react-native';
import { INVALID, type Schema } from './schema';

const pixelRatio = PixelRatio.get() || 2;

/** The picture in the size in which it shows: the CDN scales and packs it. One on the phone stays as it is. */
export function optimiseImg(url: string | undefined, width?: number, quality = 80) {
  if (!url) return '';
  if (!width || !isWebUrl(url)) return url;
  const separator = url.indexOf('?') > 0 ? '&' : '?';
  return `${url}${separator}image_process=resize,w_${Math.round(width * pixelRatio)}/quality,q_${quality}/format,webp`;
}

export const addAndroidFile = (path: string) => (path.includes('file://') ? path : `file://${path}`);

/** The last piece of the path, as it is written there. */
export const getUrlFileName = (address: string) => new URL(address).pathname.split('/').at(-1) ?? '';

/** The file lies on the web: it plays from there and needs no upload. */
export const isWebUrl = (address: string) => /^https?:\/\//i.test(address);

/** For what a link may have written: it names no file of the phone. */
export const webUrl: Schema<string> = (value) => (typeof value === 'string' && isWebUrl(value) ? value : INVALID);
