import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import { type Api, ApiError, type Call } from '../api.ts';
import { createFileField, createTextField, type Form } from '../forms.ts';
import { varyEmptyFields } from '../optionalFields.ts';
import {
  getAdvertThumbnailUrl,
  getAdvertUrl,
  getDramaVideoUrl,
  getFeedPage,
  getHomeImageUrl,
  getHotBadgeUrl,
  getNewBadgeUrl,
} from './feedMedia.ts';
import { COMICS, EPISODE_COUNT, getReferenceProduct, PRODUCTS, type SampleProduct } from './feedSamples.ts';

const { AI_SHORT_DRAMA, DRAMA_SHOP, HOT_VIDEO_REPLICATE, AI_SHOP, SHOP_TEMPLATE } = TASK_TYPES;

/** Lists the first episodes of all comics, then the second ones. */
const listEpisodes = (call: Call) =>
  Array.from({ length: EPISODE_COUNT }, (_, episode) =>
    COMICS.map(({ title, picture: name, plot }, index) => ({
      id: episode * COMICS.length + index + 1,
      title: episode ? `${title} ${episode + 1}` : title,
      cover_url: getHomeImageUrl(call, `comic/${name}`),
      video_url: getDramaVideoUrl(call, name),
      prompt: plot,
      [index % 2 ? 'clipType' : 'clip_type']: index % 3 ? TASK_TYPES.NOVEL_ADAPTATION : AI_SHORT_DRAMA,
      material_corner_mark: episode === 0 && index % 5 === 1 ? getHotBadgeUrl(call) : '',
      icon_name: episode === EPISODE_COUNT - 1 ? '完结' : '',
    })),
  ).flat();

const createBanner = (call: Call, name: string, clip_type: number, title: string, story_style?: number) => ({
  clip_type: String(clip_type),
  title,
  story_style,
  image: getHomeImageUrl(call, `feed/${name}`),
});

function listProductVideos(call: Call) {
  let id = 1000;
  const listVideos = (product: SampleProduct, _index: number, tab: SampleProduct[]) => {
    const { name: product_name, picture: name, videoTitles } = product;
    const reference = getReferenceProduct(product, tab).picture;
    return videoTitles.map((title, index) => {
      id += 1;
      const clip_type = [AI_SHOP, DRAMA_SHOP, id % 2 ? HOT_VIDEO_REPLICATE : SHOP_TEMPLATE][index];
      return {
        id,
        title,
        clip_type,
        product_name,
        cover_url: getHomeImageUrl(call, `goods/${name}`),
        video_url: getAdvertUrl(call, name),
        prompt: `镜头慢慢推近，光落在商品上。旁白：${title}，今天就试试。`,
        product_image: getHomeImageUrl(call, `goods/${name}`),
        ...(clip_type === HOT_VIDEO_REPLICATE && {
          original_video_url: getAdvertUrl(call, reference),
          original_video_cover_url: getAdvertThumbnailUrl(call, reference),
        }),
        material_corner_mark: id % 11 === 0 ? getNewBadgeUrl(call) : '',
        icon_name: id % 7 === 0 ? '热卖' : '',
      };
    });
  };
  const tabs = Object.entries(PRODUCTS).map(([tab_name, products]) => ({
    tab_name,
    list: products.flatMap(listVideos),
  }));
  // Lists the first videos of all products, then the second ones.
  const allVideos = [0, 1, 2].flatMap((position) =>
    tabs.flatMap(({ list }) => list.filter((_, index) => index % 3 === position)),
  );
  return [{ tab_name: '热门', list: allVideos }, ...tabs];
}

type Example = { product_name: string; prompt: string; product_image: string };

export const getShopForm = (example?: Example): Form => ({
  input_parameters: [
    createTextField('product_name', '商品名称', { placeholder: '例如：手作陶杯', value: example?.product_name ?? '' }),
    createTextField('selling_points', '商品卖点', { placeholder: '材质、功能、价格，一行一个', required: false }),
    createTextField('prompt', '视频文案', { placeholder: '想怎样介绍它', value: example?.prompt ?? '' }),
  ],
  file_input_parameters: [
    createFileField('image_urls', '商品图片', 'image', {
      multiple: true,
      value: example ? [example.product_image] : [],
    }),
  ],
});

/** Returns the form with the values of an example, or empty if the user has selected none. */
function getProductForm(call: Call) {
  const id = Number(call.query.example_video_id);
  const [{ list: examples } = { list: [] }] = listProductVideos(call);
  const example = examples.find((item) => item.id === id && item.clip_type === SHOP_TEMPLATE);
  if (id && !example) throw new ApiError('模板不存在');
  return { task_type: SHOP_TEMPLATE, templete_parameters: varyEmptyFields(getShopForm(example)) };
}

export function registerFeeds(api: Api) {
  api.get('/api/task/ai/novel/comic/home', (call) => ({
    ...getFeedPage(call, listEpisodes(call)),
    big_item_image: createBanner(call, 'comic-drama', AI_SHORT_DRAMA, 'AI漫剧', 1),
    small_rt_item_image: createBanner(call, 'real-drama', AI_SHORT_DRAMA, '真人短剧', 2),
    small_rb_item_image: createBanner(call, 'comic-talk', TASK_TYPES.NOVEL_COMIC, '解说漫'),
  }));

  api.get('/api/task/shop/product/detail', getProductForm);
  api.get('/api/task/shop/home/list_v160', (call) => ({
    list: varyEmptyFields(listProductVideos(call)),
    banner_list: [
      createBanner(call, 'shop', AI_SHOP, '电商带货'),
      createBanner(call, 'replicate', HOT_VIDEO_REPLICATE, '电商爆款复刻'),
      createBanner(call, 'drama-shop', DRAMA_SHOP, '剧情带货'),
    ],
  }));
}
