import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import { type Api, type Call, Refusal } from '../api.ts';
import { type Form, fileField, textField } from '../forms.ts';
import { advert, advertStill, dramaFilm, hotMark, newMark, picture, toPage } from './feedParts.ts';
import { COMICS, EPISODES, findOriginal, PRODUCTS, type SampleProduct } from './feedSamples.ts';

const { AI_SHORT_DRAMA, DRAMA_SHOP, HOT_VIDEO_REPLICATE, AI_SHOP, SHOP_TEMPLATE } = TASK_TYPES;

/** All first episodes, then all second ones. */
const listEpisodes = (call: Call) =>
  Array.from({ length: EPISODES }, (_, episode) =>
    COMICS.map(({ title, picture: name, plot }, index) => ({
      id: episode * COMICS.length + index + 1,
      title: episode ? `${title} ${episode + 1}` : title,
      cover_url: picture(call, `comic/${name}`),
      video_url: dramaFilm(call, name),
      prompt: plot,
      clip_type: index % 3 ? TASK_TYPES.NOVEL_ADAPTATION : AI_SHORT_DRAMA,
      material_corner_mark: episode === 0 && index % 5 === 1 ? hotMark(call) : '',
      icon_name: episode === EPISODES - 1 ? '完结' : '',
    })),
  ).flat();

const feature = (call: Call, name: string, clip_type: number, title: string, story_style?: number) => ({
  ...{ clip_type, title, story_style },
  image: picture(call, `feed/${name}`),
});

function listProducts(call: Call) {
  let id = 1000;
  const describe = (product: SampleProduct, _index: number, tab: SampleProduct[]) => {
    const { name: product_name, picture: name, videos } = product;
    const original = findOriginal(product, tab).picture;
    return videos.map((title, index) => {
      id += 1;
      const clip_type = [AI_SHOP, DRAMA_SHOP, id % 2 ? HOT_VIDEO_REPLICATE : SHOP_TEMPLATE][index];
      return {
        ...{ id, title, clip_type, product_name },
        cover_url: picture(call, `goods/${name}`),
        video_url: advert(call, name),
        prompt: `镜头慢慢推近，光落在商品上。旁白：${title}，今天就试试。`,
        product_image: picture(call, `goods/${name}`),
        ...(clip_type === HOT_VIDEO_REPLICATE && {
          reference_video: advert(call, original),
          reference_video_cover: advertStill(call, original),
        }),
        material_corner_mark: id % 11 === 0 ? newMark(call) : '',
        icon_name: id % 7 === 0 ? '热卖' : '',
      };
    });
  };
  const tabs = Object.entries(PRODUCTS).map(([tab_name, products]) => ({ tab_name, list: products.flatMap(describe) }));
  // One video of every product, then the second ones.
  const everything = [0, 1, 2].flatMap((place) => tabs.flatMap(({ list }) => list.filter((_, at) => at % 3 === place)));
  return [{ tab_name: '热门', list: everything }, ...tabs];
}

type Example = { product_name: string; prompt: string; product_image: string };

export const getShopForm = (example?: Example): Form => ({
  input_parameters: [
    textField('product_name', '商品名称', { placeholder: '例如：手作陶杯', value: example?.product_name ?? '' }),
    textField('selling_points', '商品卖点', { placeholder: '材质、功能、价格，一行一个', required: false }),
    textField('prompt', '视频文案', { placeholder: '想怎样介绍它', value: example?.prompt ?? '' }),
  ],
  file_input_parameters: [
    fileField('image_urls', '商品图片', 'image', { multiple: true, value: example ? [example.product_image] : [] }),
  ],
});

/** The form behind an example. Who comes without one gets it empty. */
function getProductForm(call: Call) {
  const id = Number(call.query.example_video_id);
  const [{ list: examples } = { list: [] }] = listProducts(call);
  const example = examples.find((known) => known.id === id && known.clip_type === SHOP_TEMPLATE);
  if (id && !example) throw new Refusal('模板不存在');
  return { task_type: SHOP_TEMPLATE, templete_parameters: getShopForm(example) };
}

/** Comic stories, and videos that sell things. */
export function registerFeeds(api: Api) {
  api.get('/api/task/ai/novel/comic/home', (call) => ({
    ...toPage(call, listEpisodes(call)),
    big_item_image: feature(call, 'comic-drama', AI_SHORT_DRAMA, 'AI漫剧', 1),
    small_rt_item_image: feature(call, 'real-drama', AI_SHORT_DRAMA, '真人短剧', 2),
    small_rb_item_image: feature(call, 'comic-talk', TASK_TYPES.NOVEL_COMIC, '解说漫'),
  }));

  api.get('/api/task/shop/product/detail', getProductForm);
  api.get('/api/task/shop/home/list_v160', (call) => ({
    list: listProducts(call),
    pagination: { page: '1', total_pages: '1' },
    banner_list: [
      feature(call, 'shop', AI_SHOP, '电商带货'),
      feature(call, 'replicate', HOT_VIDEO_REPLICATE, '电商爆款复刻'),
      feature(call, 'drama-shop', DRAMA_SHOP, '剧情带货'),
    ],
  }));
}
