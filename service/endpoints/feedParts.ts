import { type Call, originOf, takePage } from '../api.ts';
import { sample } from '../samples.ts';

/** Films are called like the pictures of what they show. A template's has all colours of its picture. */
export const templateFile = (name: string) => `tools/templates/${name.replace(/-\d$/, '')}.mp4`;
export const templateFilm = (call: Pick<Call, 'request'>, name: string) => sample(call, templateFile(name));
export const dramaFilm = (call: Call, name: string) => sample(call, `tools/dramas/${name}.mp4`);
/** The one that was made to sell it. */
export const advert = (call: Call, product: string) => sample(call, `tools/adverts/${product}.mp4`);
export const advertStill = (call: Call, product: string) => `${advert(call, product)}.jpg`;

export const picture = ({ request }: Call, file: string) => `${originOf(request)}/resources/home/${file}.webp`;

const mark = ({ request }: Call, name: string) => `${originOf(request)}/resources/icon/tool/${name}.webp`;
export const hotMark = (call: Call) => mark(call, 'corner_bao');
export const newMark = (call: Call) => mark(call, 'corner_xin');

export const finds = ({ query: { search_word = '' } }: Call, ...texts: string[]) =>
  texts.some((text) => text.includes(search_word));

/** A page of a feed, with the numbers as texts as the real one sends them. */
export function toPage<Item>(call: Call, items: Item[]) {
  const { list, page, total_pages } = takePage(call, items);
  return { list, pagination: { page: String(page), total_pages: String(total_pages) } };
}
