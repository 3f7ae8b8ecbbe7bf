import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { loadAsync, unloadAsync } from 'expo-font';
import { toDisplayUri } from 'platform/src/files/displayUri';
import { files } from 'platform/src/files/files';

/** A font that the service can write subtitles in. */
export type FontInfo = { font_family: string; font_url: string; font_label?: string };

const PLAIN_NAME = /^[\p{L}\p{N}][\p{L}\p{N} ._-]{0,59}$/u;

/** Tells fonts apart on the device. */
export const getFontKey = ({ font_family, font_url }: FontInfo) => font_family || font_url;

export const getFontFace = (font: FontInfo) => font.font_family || `CustomFont_${font.font_url}`;

/** Names come from the service: none may lead out of the folder or be too long for it. */
export function getFontPath(font: FontInfo) {
  const key = getFontKey(font);
  const name = PLAIN_NAME.test(key) ? key : bytesToHex(sha256(utf8ToBytes(key)));
  return `${files.cacheDirectory}/fonts/${name}.ttf`;
}

/** Makes a font ready to be drawn with, and fetches it first when the device doesn't have it. */
export async function loadFont(font: FontInfo, onDownload?: () => void) {
  const path = getFontPath(font);
  const face = getFontFace(font);
  if (!(await files.stat(path))) {
    onDownload?.();
    await files.download(font.font_url, path);
  }
  try {
    await loadAsync({ [face]: toDisplayUri(path) });
  } catch (error) {
    // Otherwise a broken file would be taken for the font from now on.
    await files.remove(path);
    // Only a browser keeps a font that it could not read, and only there can it be taken back.
    await unloadAsync(face).catch(() => {});
    throw error;
  }
}
