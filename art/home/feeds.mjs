import { comics } from './comics.mjs';
import { productCovers } from './products.mjs';
import { promo } from './scenes.mjs';
import { templateCovers } from './templateCovers.mjs';
import { templates } from './templates.mjs';
import { tools } from './tools.mjs';

const getMotif = ([, motif]) => motif;

/** Images above the feeds, and above the tools for overseas. */
const headers = {
  'voice-over-abroad': promo(
    462,
    222,
    'violet',
    '智能旁白',
    '多语种旁白，一键添加',
    getMotif(tools['voice-over-abroad']),
    [268, 44, 1.7],
    40,
  ),
  'comic-drama': promo(
    352,
    334,
    'violet',
    'AI漫剧',
    '一句话变成一集漫剧',
    getMotif(tools['comic-drama']),
    [128, 128, 1.95],
    42,
  ),
  'real-drama': promo(324, 158, 'rose', '真人短剧', '真人质感', getMotif(tools['real-drama']), [198, 30, 1.15]),
  'comic-talk': promo(324, 158, 'sea', '解说漫', '边讲边画', getMotif(tools['comic-talk']), [200, 30, 1.15]),
  shop: promo(
    694,
    170,
    'violet',
    'AI带货视频',
    '一张商品图，自动拍出好卖的视频',
    getMotif(tools.shop),
    [520, 12, 1.5],
    46,
  ),
  replicate: promo(338, 150, 'clay', '爆款复刻', '照着热门拍', getMotif(tools.replicate), [216, 28, 1.1]),
  'drama-shop': promo(338, 150, 'rose', '剧情带货', '把好货演进故事', getMotif(tools['drama-shop']), [216, 28, 1.1]),
  'shop-visit': promo(338, 150, 'plum', 'AI探店', '不出门也能探', getMotif(templates['shop-visit']), [216, 28, 1.1]),
};

/** Images of the home's feeds, as pairs of path in public/resources and drawing. */
export const feeds = Object.entries({
  feed: headers,
  comic: comics,
  goods: productCovers,
  work: templateCovers,
}).flatMap(([folder, drawings]) =>
  Object.entries(drawings).map(([name, drawing]) => [`home/${folder}/${name}.webp`, drawing]),
);
