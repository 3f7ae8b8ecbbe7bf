import { writeFile } from '../files/privateFiles.web';
import type { SaveSnapshot } from './snapshot.types';

async function toDataUrl(url: string) {
  const response = await fetch(url);
  if (!response.ok) throw new Error(`HTTP ${response.status}: ${url}`);
  const content = await response.blob();
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
}

const withoutQuotes = (family: string) => family.replace(/["']/g, '');

/** The CSS of the page, with the fonts that the element uses as data URLs. */
async function readStyles(element: HTMLElement) {
  const families = [...element.querySelectorAll('*')].map((child) => getComputedStyle(child).fontFamily);
  const isUsed = ({ style }: CSSFontFaceRule) =>
    families.some((family) => family.includes(withoutQuotes(style.fontFamily)));
  const rules = [...document.styleSheets].flatMap(({ cssRules }) => [...cssRules]);
  const texts = rules.map(async (rule) => {
    if (!(rule instanceof CSSFontFaceRule)) return rule.cssText;
    const [, url] = /url\("([^"]+)"\)/.exec(rule.cssText) ?? [];
    return url && isUsed(rule) ? rule.cssText.replace(url, await toDataUrl(url)) : '';
  });
  return (await Promise.all(texts)).join('\n');
}

/** An SVG image that contains the element as HTML. It can't load anything, so it includes all images and fonts. */
async function toSvg(element: HTMLElement) {
  const { offsetWidth: width, offsetHeight: height } = element;
  const container = document.createElement('div');
  container.lang = document.documentElement.lang;
  container.append(element.cloneNode(true));
  const style = document.createElement('style');
  style.textContent = await readStyles(element);
  container.prepend(style);

  let markup = new XMLSerializer().serializeToString(container);
  const urls = new Set([...element.querySelectorAll('img')].map((image) => image.getAttribute('src') ?? ''));
  for (const url of urls) markup = markup.replaceAll(url.replaceAll('&', '&amp;'), await toDataUrl(url));
  const size = `width="${width * devicePixelRatio}" height="${height * devicePixelRatio}"`;
  const content = `<foreignObject width="100%" height="100%">${markup}</foreignObject>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="0 0 ${width} ${height}">${content}</svg>`;
}

export const saveSnapshot: SaveSnapshot = async (view, path) => {
  const image = new Image();
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(await toSvg(view as unknown as HTMLElement))}`;
  await image.decode();
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [image.width, image.height];
  canvas.getContext('2d')?.drawImage(image, 0, 0);
  const png = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  // Frees the memory of the pixels, as browsers may garbage-collect the canvas much later.
  canvas.width = 0;
  if (!png) throw new Error('The view could not be drawn');
  await writeFile(path, png);
};
