import { type Call, getOrigin, getPage } from '../api.ts';
import { varyEmptyFields } from '../optionalFields.ts';
import { getSampleUrl } from '../samples.ts';

/** All colour variants of a template's image share one video. */
export const getTemplateVideoFile = (name: string) => `tools/templates/${name.replace(/-\d$/, '')}.mp4`;
export const getTemplateVideoUrl = (call: Pick<Call, 'request'>, name: string) =>
  getSampleUrl(call, getTemplateVideoFile(name));
export const getDramaVideoUrl = (call: Call, name: string) => getSampleUrl(call, `tools/dramas/${name}.mp4`);
export const getAdvertUrl = (call: Call, product: string) => getSampleUrl(call, `tools/adverts/${product}.mp4`);
export const getAdvertThumbnailUrl = (call: Call, product: string) => `${getAdvertUrl(call, product)}.jpg`;

export const getHomeImageUrl = ({ request }: Call, file: string) => `${getOrigin(request)}/resources/home/${file}.webp`;

const getBadgeUrl = ({ request }: Call, name: string) => `${getOrigin(request)}/resources/icon/tool/${name}.webp`;
export const getHotBadgeUrl = (call: Call) => getBadgeUrl(call, 'corner_bao');
export const getNewBadgeUrl = (call: Call) => getBadgeUrl(call, 'corner_xin');

export const matchesSearch = ({ query: { search_word = '' } }: Call, ...texts: string[]) =>
  texts.some((text) => text.includes(search_word));

/** Returns the page numbers as texts, and omits them for a single page, like the real service. */
export function getFeedPage<Item>(call: Call, items: Item[]) {
  const { list, page, total_pages } = getPage(call, items);
  return {
    ...(list.length > 0 && { list: varyEmptyFields(list) }),
    ...(total_pages > 1 && { pagination: { page: String(page), total_pages: String(total_pages) } }),
  };
}
