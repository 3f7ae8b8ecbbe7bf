/*
 * Answers the home feeds from the fixed samples: templates, the works made with them, comic
 * episodes and things for sale. A request passes through the tab filter and the search, is turned
 * into entries with full picture and film addresses, and is then cut into a page. Only favourites
 * are stored; they live in the world under the user's passid, and the lists read them to mark
 * their entries. Ids and scores are calculated from positions and task types, so the same samples
 * give the same answers each time.
 */
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { type Api, type Call, originOf, Refusal, takePage } from '../api.ts';
import { sample } from '../samples.ts';
import { COMICS, EPISODES, PRODUCTS, type SampleProduct, type SampleTemplate, TEMPLATES } from './feedSamples.ts';

const PICTURES = path.join(import.meta.dirname, '../../public/resources/home');
const FILMS = ['morning.mp4', 'noodles.mp4', 'nap.mp4', 'lane.mp4', 'blink.mp4'];
/**
 * The five films repeat: index 7 gives the third one, nap.mp4.
 */
const film = (call: Call, index: number) => sample(call, FILMS[index % FILMS.length] ?? '');

const picture = ({ request }: Call, file: string) => `${originOf(request)}/resources/home/${file}.webp`;
const hotMark = ({ request }: Call) => `${originOf(request)}/resources/icon/tool/corner_bao.webp`;
const newMark = ({ request }: Call) => `${originOf(request)}/resources/icon/tool/corner_xin.webp`;

/**
 * The page numbers go out as strings here, unlike the numbers that the tutorials send.
 */
function toPage<Item>(call: Call, items: Item[]) {
  const { list, page, total_pages } = takePage(call, items);
  return { list, pagination: { page: String(page), total_pages: String(total_pages) } };
}

const [ALL, HOTTEST, NEWEST] = [0, 2, 3];
const NEW_TEMPLATES = 8;
/**
 * A fixed score that looks random, from 0 to 9699. For 218 the product is 1726342, which leaves
 * 9442, so that template is hot; 215 leaves 5085 and is not.
 */
const hotScore = ({ task_type }: SampleTemplate) => (task_type * 7919) % 9700;
const isHot = (template: SampleTemplate) => hotScore(template) > 6000;
/**
 * Relies on TEMPLATES being sorted newest first, and on getting the very object from that list: a
 * copy would have index -1 and count as new.
 */
const isNew = (template: SampleTemplate) => TEMPLATES.indexOf(template) < NEW_TEMPLATES;

/**
 * These tabs are worked out by rule; any other number is looked up in the template's own `tabs`.
 */
const TAB_RULES: { [materialType: number]: ((template: SampleTemplate) => boolean) | undefined } = {
  [ALL]: () => true,
  [HOTTEST]: isHot,
  [NEWEST]: isNew,
};
const templatesOf = ({ query }: Call) => {
  // A missing `material_type` becomes NaN, which matches no tab and gives an empty list, while an
  // empty string becomes 0 and lists everything.
  const type = Number(query.material_type);
  return TEMPLATES.filter(TAB_RULES[type] ?? (({ tabs }) => tabs.includes(type)));
};

/**
 * A visitor without a user, or a user who has marked nothing yet, gets an empty list, so callers
 * can search it without a check.
 */
const getFavorites = ({ user, memory }: Call) => (user && memory.world.favoriteTemplates[user.passid]) || [];

const describeTemplate = (call: Call, template: SampleTemplate, index: number) => ({
  task_type: template.task_type,
  material_title: template.name,
  material_cover: picture(call, `work/${template.picture}`),
  material_url: film(call, index),
  material_hot_score: hotScore(template),
  material_corner_mark: isNew(template) ? newMark(call) : '',
  is_favorite: getFavorites(call).includes(template.task_type),
});

/**
 * One matching text is enough. Without a search word the default is an empty string, which every
 * text includes, so nothing is filtered out.
 */
const finds = ({ query: { search_word = '' } }: Call, ...texts: string[]) =>
  texts.some((text) => text.includes(search_word));

/** The width and height that the file's head names. */
function getSize(file: string) {
  // These two offsets hold the size in a plain lossy WebP. The pictures must be saved in that
  // form, as the lossless and extended forms have other data there.
  const head = readFileSync(path.join(PICTURES, `${file}.webp`));
  return { width: head.readUInt16LE(26), height: head.readUInt16LE(28) };
}

/** First one work of every template, then the second ones: neighbours look different. */
function listWorks(call: Call) {
  const templates = templatesOf(call);
  return [0, 1, 2].flatMap((place) =>
    templates.flatMap((template) => {
      // The outer loop goes over places and the inner one over templates. An empty array drops a
      // work from the result, so a search leaves no gaps.
      const title = template.works[place];
      if (!title || !finds(call, title, template.name)) return [];
      const cover = picture(call, `work/${template.picture}`);
      return {
        task_type: template.task_type,
        task_name: template.name,
        templete_idx: place + 1,
        material_title: title,
        material_hot_score: hotScore(template) + place * 37,
        material_cover: cover,
        material_cover_data: { media_url: cover, ...getSize(`work/${template.picture}`) },
        material_corner_mark: place === 0 && isHot(template) ? hotMark(call) : '',
        is_favorite: getFavorites(call).includes(template.task_type),
      };
    }),
  );
}

const PHOTO_FIELD = {
  ...{ field: 'image_urls', title: '上传照片', file_type: 'image', multiple: false, required: true },
  value: [],
  is_show: true,
};
const TEXT_FIELD = {
  ...{ field: 'prompt', title: '主题', value: '', placeholder: '想讲一个什么样的故事', required: true },
  is_show: true,
};

/**
 * Both lists are always present, and exactly one of them has a field.
 */
const getParameters = ({ asksFor, works }: SampleTemplate) => ({
  input_parameters: asksFor === 'text' ? [{ ...TEXT_FIELD, recommend_values: works }] : [],
  file_input_parameters: asksFor === 'photo' ? [PHOTO_FIELD] : [],
});

function getTemplateDetail(call: Call) {
  const template = TEMPLATES.find(({ task_type }) => task_type === Number(call.query.task_type));
  if (!template) throw new Refusal('模板不存在');
  return {
    task_type: template.task_type,
    material_desc: `${template.name}：选好素材，一键生成同款视频`,
    material_media: template.works.map((_work, index) => ({
      video_url: film(call, index),
      thumb_url: picture(call, `work/${template.picture}`),
      work_collection_type: 1,
    })),
    templete_parameters: getParameters(template),
  };
}

function setFavorite({ needUser, body, memory }: Call) {
  const { passid } = needUser();
  const task_type = Number(body.task_type);
  if (!TEMPLATES.some((template) => template.task_type === task_type)) throw new Refusal('模板不存在');
  // Taking the number out first keeps the list free of duplicates. Marking a favourite again only
  // moves it to the front, and a falsy `is_favorite` leaves it out.
  const others = (memory.world.favoriteTemplates[passid] ?? []).filter((known) => known !== task_type);
  memory.world.favoriteTemplates[passid] = body.is_favorite ? [task_type, ...others] : others;
  memory.save();
}

const [COMIC_NOVEL, SHORT_DRAMA, SHOP_TEMPLATE, DRAMA_SHOP, REPLICATE, AI_SHOP] = [115, 209, 125, 208, 212, 225];

/** All first episodes, then all second ones. */
const listEpisodes = (call: Call) =>
  Array.from({ length: EPISODES }, (_, episode) =>
    COMICS.map(({ title, picture: name, plot }, index) => ({
      id: episode * COMICS.length + index + 1,
      title: episode ? `${title} ${episode + 1}` : title,
      cover_url: picture(call, `comic/${name}`),
      video_url: film(call, index),
      prompt: plot,
      clip_type: index % 3 ? COMIC_NOVEL : SHORT_DRAMA,
      material_corner_mark: episode === 0 && index % 5 === 1 ? hotMark(call) : '',
      icon_name: episode === EPISODES - 1 ? '完结' : '',
    })),
  ).flat();

function getNovel({ query }: Call) {
  // Undoes the numbering of listEpisodes: with 16 comics, id 17 gives 16 % 16 = 0, the first comic
  // again. An id of 0 gives -1 and a missing one NaN; neither finds a comic, so both are refused.
  const comic = COMICS[(Number(query.novel_id) - 1) % COMICS.length];
  if (!comic) throw new Refusal('小说不存在');
  return {
    novel_comic: `${comic.title}\n\n${comic.plot}\n\n夜里起了风，灯火一盏一盏灭下去，只有他还醒着。\n“你真的想好了？”有人在门外问。\n他没有回答，推开门，走进了那场下了很久的雨。`,
  };
}

const feature = (call: Call, name: string, clip_type: number, title: string, story_style?: number) => ({
  ...{ clip_type, title, story_style },
  image: picture(call, `feed/${name}`),
});

function listProducts(call: Call) {
  // Starts anew with each call and counts through the products in order, so a video keeps its id
  // from one request to the next. The first video gets 1001.
  let id = 1000;
  const describe = ({ picture: name, videos }: SampleProduct) =>
    videos.map((title, index) => {
      id += 1;
      // The first video opens AI_SHOP and the second DRAMA_SHOP. The third goes by its id: 1003 is
      // odd and gives REPLICATE, 1006 is even and gives SHOP_TEMPLATE. Only REPLICATE entries get
      // a reference video, a different film from their own.
      const clip_type = [AI_SHOP, DRAMA_SHOP, id % 2 ? REPLICATE : SHOP_TEMPLATE][index];
      return {
        ...{ id, title, clip_type },
        cover_url: picture(call, `goods/${name}`),
        video_url: film(call, id),
        prompt: `镜头慢慢推近，光落在商品上。旁白：${title}，今天就试试。`,
        product_image: picture(call, `goods/${name}`),
        ...(clip_type === REPLICATE && { reference_video: film(call, id + 1), reference_video_cover: '' }),
        material_corner_mark: id % 11 === 0 ? newMark(call) : '',
        icon_name: id % 7 === 0 ? '热卖' : '',
      };
    });
  const tabs = Object.entries(PRODUCTS).map(([tab_name, products]) => ({ tab_name, list: products.flatMap(describe) }));
  // One video of every product, then the second ones.
  const everything = [0, 1, 2].flatMap((place) => tabs.flatMap(({ list }) => list.filter((_, at) => at % 3 === place)));
  // The first tab reuses the entries of the others, so a video has the same id in both.
  return [{ tab_name: '热门', list: everything }, ...tabs];
}

/** Templates and the works made with them, comic stories, and videos that sell things. */
export function registerFeeds(api: Api) {
  api.get('/api/task/material', (call) =>
    toPage(
      call,
      templatesOf(call)
        .filter(({ name }) => finds(call, name))
        .map((template, index) => describeTemplate(call, template, index)),
    ),
  );
  api.get('/api/task/material/work/list', (call) => toPage(call, listWorks(call)));
  api.get('/api/task/material/detail', getTemplateDetail);
  api.get('/api/task/material/favorite/list', (call) => {
    call.needUser();
    // A favourite whose template has left TEMPLATES is passed over. The order stays that of the
    // marking, latest first.
    const templates = getFavorites(call).flatMap(
      (favorite) => TEMPLATES.find(({ task_type }) => task_type === favorite) ?? [],
    );
    const found = templates.filter(({ name }) => finds(call, name));
    return toPage(
      call,
      found.map((template, index) => describeTemplate(call, template, index)),
    );
  });
  api.post('/api/task/material/favorite/set', setFavorite);

  api.get('/api/task/ai/novel/comic/home', (call) => ({
    ...toPage(call, listEpisodes(call)),
    big_item_image: feature(call, 'comic-drama', SHORT_DRAMA, 'AI漫剧', 1),
    small_rt_item_image: feature(call, 'real-drama', SHORT_DRAMA, '真人短剧', 2),
    small_rb_item_image: feature(call, 'comic-talk', 18, '解说漫'),
  }));
  api.get('/api/task/ai/novel/comic/detail', getNovel);

  // Sends all the tabs whole, so there is only ever one page.
  api.get('/api/task/shop/home/list_v160', (call) => ({
    list: listProducts(call),
    pagination: { page: '1', total_pages: '1' },
    banner_list: [
      feature(call, 'shop', AI_SHOP, '电商带货'),
      feature(call, 'replicate', REPLICATE, '电商爆款复刻'),
      feature(call, 'shop-visit', 168, 'AI探店'),
    ],
  }));
}
