import { CDN } from '../core/requests/cdn';
import { loadFont } from '../creation-settings/fontFiles';
import type { ImageTextConfig } from './imageTextConfig';

const FILES = { NotoSansSC: 'NotoSansSC-Medium.ttf', NotoSerifSC: 'NotoSerifSC-Regular.ttf' };

const loads = new Map<string, Promise<void>>();

/** Makes a font ready to be measured and drawn with. One that is on its way is not fetched again. */
export function loadPageFont(family: ImageTextConfig['fontFamily']) {
  if (family === 'system') return Promise.resolve();
  const known = loads.get(family);
  if (known) return known;
  const load = loadFont({ font_family: family, font_url: `${CDN}/s/videoClip/font/${FILES[family]}` });
  loads.set(family, load);
  load.catch(() => loads.delete(family));
  return load;
}
