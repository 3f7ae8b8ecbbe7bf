import { writeFile } from '../files/privateFiles.web';
import type { SaveSnapshot } from './snapshot.types';

async function toDataAddress(address: string) {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`${address} answered ${answer.status}`);
  const content = await answer.blob();
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
}

/** The page's styles, with those loaded fonts that the element shows. */
async function readStyles(element: HTMLElement) {
  const families = [...element.querySelectorAll('*')].map((part) => getComputedStyle(part).fontFamily);
  const isShown = ({ style }: CSSFontFaceRule) => families.some((family) => family.includes(bare(style.fontFamily)));
  const rules = [...document.styleSheets].flatMap(({ cssRules }) => [...cssRules]);
  const texts = rules.map(async (rule) => {
    if (!(rule instanceof CSSFontFaceRule)) return rule.cssText;
    const [, address] = /url\("([^"]+)"\)/.exec(rule.cssText) ?? [];
    return address && isShown(rule) ? rule.cssText.replace(address, await toDataAddress(address)) : '';
  });
  return (await Promise.all(texts)).join('\n');
}
const bare = (family: string) => family.replace(/["']/g, '');

/** A drawing that shows the element as the browser itself lays it out. It can't fetch anything: all is in it. */
async function toDrawing(element: HTMLElement) {
  const { offsetWidth: width, offsetHeight: height } = element;
  const box = document.createElement('div');
  box.lang = document.documentElement.lang;
  box.append(element.cloneNode(true));
  const style = document.createElement('style');
  style.textContent = await readStyles(element);
  box.prepend(style);

  let markup = new XMLSerializer().serializeToString(box);
  const pictures = new Set([...element.querySelectorAll('img')].map((picture) => picture.getAttribute('src') ?? ''));
  for (const address of pictures)
    markup = markup.replaceAll(address.replaceAll('&', '&amp;'), await toDataAddress(address));
  const size = `width="${width * devicePixelRatio}" height="${height * devicePixelRatio}"`;
  const content = `<foreignObject width="100%" height="100%">${markup}</foreignObject>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="0 0 ${width} ${height}">${content}</svg>`;
}

export const saveSnapshot: SaveSnapshot = async (view, path) => {
  const image = new Image();
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(await toDrawing(view as unknown as HTMLElement))}`;
  await image.decode();
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [image.width, image.height];
  canvas.getContext('2d')?.drawImage(image, 0, 0);
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  // Browsers keep the pixels of a canvas until it is collected, which may be many pictures later.
  canvas.width = 0;
  if (!picture) throw new Error('The view could not be drawn');
  await writeFile(path, picture);
};
