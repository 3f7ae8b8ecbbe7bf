import { CDN } from '../core/requests/cdn';
import { loadFont } from '../creation-settings/fontFiles';
import type { ImageTextConfig } from './imageTextConfig';

const FONT_FILES = { NotoSansSC: 'NotoSansSC-Medium.ttf', NotoSerifSC: 'NotoSerifSC-Regular.ttf' };

const loads = new Map<string, Promise<void>>();

/** Loads each font once. After an error the next call tries again. */
export function loadPageFont(family: ImageTextConfig['fontFamily']) {
  if (family === 'system') return Promise.resolve();
  const cachedLoad = loads.get(family);
  if (cachedLoad) return cachedLoad;
  const load = loadFont({ font_family: family, font_url: `${CDN}/s/videoClip/font/${FONT_FILES[family]}` });
  loads.set(family, load);
  load.catch(() => loads.delete(family));
  return load;
}
