import { PixelRatio } from 'react-native';
import { INVALID, type Schema } from './schema';

const pixelRatio = PixelRatio.get() || 2;

/** Lets the CDN resize and compress an image. Files on the phone keep their URI. `width`: in points. */
export function optimiseImg(url: string | undefined, width?: number, quality = 80) {
  if (!url) return '';
  if (!width || !isWebUrl(url)) return url;
  const separator = url.indexOf('?') > 0 ? '&' : '?';
  return `${url}${separator}image_process=resize,w_${Math.round(width * pixelRatio)}/quality,q_${quality}/format,webp`;
}

export const addAndroidFile = (path: string) => (path.includes('file://') ? path : `file://${path}`);

/** The last part of the path, still URL-encoded. */
export const getUrlFileName = (url: string) => new URL(url).pathname.split('/').at(-1) ?? '';

export const isWebUrl = (uri: string) => /^https?:\/\//i.test(uri);

/** For values from links, which must not open files on the phone. */
export const webUrl: Schema<string> = (value) => (typeof value === 'string' && isWebUrl(value) ? value : INVALID);
