import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { loadAsync, unloadAsync } from 'expo-font';
import { toDisplayUri } from 'platform/src/files/displayUri';
import { files } from 'platform/src/files/files';
import { removeSignature } from 'platform/src/files/signedUrl';

/** A font that the service can use for subtitles. */
export type FontInfo = { font_family: string; font_url: string; font_label?: string };

const SAFE_NAME = /^[\p{L}\p{N}][\p{L}\p{N} ._-]{0,59}$/u;

export const getFontKey = ({ font_family, font_url }: FontInfo) => font_family || removeSignature(font_url);

export const getFontFace = (font: FontInfo) => font.font_family || `CustomFont_${removeSignature(font.font_url)}`;

/** Names come from the service. Unsafe ones are hashed, as their path could leave the folder or be too long. */
export function getFontPath(font: FontInfo) {
  const key = getFontKey(font);
  const name = SAFE_NAME.test(key) ? key : bytesToHex(sha256(utf8ToBytes(key)));
  return `${files.cacheDirectory}/fonts/${name}.ttf`;
}

/** Registers a font, so that texts can use it. Downloads it first if the device doesn't have it. */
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
    // Otherwise the next attempt would load the broken file again.
    await files.remove(path);
    // Browsers keep a font registered even if it could not be read. On phones `unloadAsync` rejects.
    await unloadAsync(face).catch(() => {});
    throw error;
  }
}
