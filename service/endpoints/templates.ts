import { readFileSync } from 'node:fs';
import path from 'node:path';
import { type Api, type Call, Refusal } from '../api.ts';
import { type Form, fileField, textField } from '../forms.ts';
import { sample } from '../samples.ts';
import { finds, hotMark, newMark, picture, templateFilm, toPage } from './feedParts.ts';
import { ALL_TEMPLATES, findTemplate, inColours, type SampleTemplate, TEMPLATES } from './templateSamples.ts';

const PICTURES = path.join(import.meta.dirname, '../../public/resources/home');
const VIDEO = 1;
const IMAGE = 2;

const [ALL, HOTTEST, NEWEST] = [0, 2, 3];
const LATEST = TEMPLATES.slice(0, 8);
const hotScore = ({ task_type }: SampleTemplate) => (task_type * 7919) % 9700;
const isHot = (template: SampleTemplate) => hotScore(template) > 6000;
const isNew = (template: SampleTemplate) => LATEST.includes(template);

const TAB_RULES: { [materialType: number]: ((template: SampleTemplate) => boolean) | undefined } = {
  [ALL]: () => true,
  [HOTTEST]: isHot,
  [NEWEST]: isNew,
};
function takeTab({ query }: Call, templates: SampleTemplate[]) {
  const type = Number(query.material_type);
  return templates.filter(TAB_RULES[type] ?? (({ tabs }) => tabs.includes(type)));
}

const PICTURE_KINDS: SampleTemplate['kind'][] = ['portrait', 'drawing', 'poster'];

const getFavorites = ({ user, memory }: Call) => (user && memory.world.favoriteTemplates[user.passid]) || [];

function listTemplates(call: Call, templates: SampleTemplate[]) {
  const favorites = getFavorites(call);
  const found = templates.filter(({ name }) => finds(call, name));
  const { list, pagination } = toPage(call, found);
  return {
    pagination,
    list: list.map((template) => ({
      task_type: template.task_type,
      material_title: template.name,
      material_cover: picture(call, `work/${template.picture}`),
      material_url: templateFilm(call, template.picture),
      material_hot_score: hotScore(template),
      material_corner_mark: isNew(template) ? newMark(call) : '',
      is_favorite: favorites.includes(template.task_type),
    })),
  };
}

/** The width and height that the file's head names. */
function getSize(file: string) {
  const head = readFileSync(path.join(PICTURES, `${file}.webp`));
  return { width: head.readUInt16LE(26), height: head.readUInt16LE(28) };
}

/** First one work of every template, then the second ones: neighbours look different. */
function listWorks(call: Call) {
  const templates = takeTab(call, TEMPLATES);
  return [0, 1, 2].flatMap((place) =>
    templates.flatMap((template) => {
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

const photo = fileField('image_urls', '上传照片', 'image');
const ratio = textField('aspect_ratio', '画面比例', {
  placeholder: '请选择',
  resolutionOptions: ['3:4', '1:1', '9:16'],
});
const resolution = textField('resolution', '分辨率', { value: 720, resolutionOptions: [720, 1080] });
const style = ({ name }: SampleTemplate) => textField('style', '风格', { value: name, is_show: false });

/** Between them they ask for everything that a template can ask for. */
const FORMS: { [Kind in SampleTemplate['kind']]: (call: Call, template: SampleTemplate) => Form } = {
  portrait: (_call, template) => ({
    input_parameters: [
      ratio,
      textField('prompt', '补充要求', { required: false, placeholder: '例如：笑得自然一点' }),
      style(template),
    ],
    file_input_parameters: [photo],
  }),
  drawing: (_call, { works }) => ({
    input_parameters: [
      textField('prompt', '画面描述', { placeholder: '想看到什么样的画面', recommend_values: works }),
      ratio,
    ],
    file_input_parameters: [{ ...photo, title: '参考图片', required: false }],
  }),
  poster: () => ({
    input_parameters: [
      textField('city', '城市', { placeholder: '例如：杭州', recommend_values: ['杭州', '成都', '厦门'] }),
      ratio,
    ],
    file_input_parameters: [{ ...photo, title: '旅途照片', required: false }],
  }),
  dance: (call, template) => ({
    input_parameters: [resolution, style(template)],
    file_input_parameters: [
      photo,
      fileField('video_urls', '参考舞蹈', 'video', { value: [templateFilm(call, template.picture)] }),
      fileField('audio_urls', '背景音乐', 'audio', { required: false, value: [sample(call, 'strings.mp3')] }),
    ],
  }),
  album: (call, template) => ({
    input_parameters: [
      textField('title', '主角名字', { placeholder: '例如：团团', recommend_values: ['团团', '小满', '来福'] }),
      style(template),
    ],
    file_input_parameters: [
      { ...photo, multiple: true, value: [sample(call, 'cake.jpg'), sample(call, 'cup.jpg')] },
      fileField('video_urls', '花絮视频', 'video', { multiple: true, required: false }),
      fileField('logo_urls', '水印', 'image', { value: [sample(call, 'bag.jpg')], is_show: false }),
    ],
  }),
  story: (_call, { works }) => ({
    input_parameters: [
      textField('prompt', '主题', { placeholder: '想讲一个什么样的故事', recommend_values: works }),
      resolution,
    ],
    file_input_parameters: [fileField('audio_urls', '旁白录音', 'audio', { required: false, multiple: true })],
  }),
};

export const getTemplateForm = (call: Call, template: SampleTemplate) => FORMS[template.kind](call, template);

/** Stories after the first one bring their own theme. */
function getExampleForm(call: Call, template: SampleTemplate, index: number) {
  if (template.kind !== 'story' || index === 0) return {};
  const { input_parameters, ...files } = getTemplateForm(call, template);
  const [theme, ...others] = input_parameters;
  return {
    templete_parameters: { ...files, input_parameters: [{ ...theme, value: template.works[index] }, ...others] },
  };
}

function getDetail(call: Call) {
  const template = findTemplate(Number(call.query.task_type));
  if (!template) throw new Refusal('模板不存在');
  const { task_type, name, works, kind } = template;
  const makesPictures = PICTURE_KINDS.includes(kind);
  const pictures = inColours(template.picture).map((name) => picture(call, `work/${name}`));
  return {
    task_type,
    material_desc: `${name}：选好素材，一键生成同款${makesPictures ? '图片' : '视频'}`,
    material_media: works.map((_work, index) => {
      // The first example of a picture shows how it is made.
      const isPicture = makesPictures && index > 0;
      return {
        video_url: isPicture ? pictures[index] : `${templateFilm(call, template.picture)}?work=${index + 1}`,
        thumb_url: pictures[index],
        work_collection_type: isPicture ? IMAGE : VIDEO,
        ...getExampleForm(call, template, index),
      };
    }),
    templete_parameters: getTemplateForm(call, template),
  };
}

function setFavorite({ needUser, body, memory }: Call) {
  const { passid } = needUser();
  const task_type = Number(body.task_type);
  if (!findTemplate(task_type)) throw new Refusal('模板不存在');
  const others = (memory.world.favoriteTemplates[passid] ?? []).filter((known) => known !== task_type);
  memory.world.favoriteTemplates[passid] = body.is_favorite ? [task_type, ...others] : others;
  memory.save();
}

/** Templates, and the works that were made with them. */
export function registerTemplates(api: Api) {
  api.get('/api/task/material', (call) => listTemplates(call, takeTab(call, ALL_TEMPLATES)));
  api.get('/api/task/material/work/list', (call) => toPage(call, listWorks(call)));
  api.get('/api/task/material/detail', getDetail);
  api.get('/api/task/material/favorite/list', (call) => {
    call.needUser();
    return listTemplates(
      call,
      getFavorites(call).flatMap((favorite) => findTemplate(favorite) ?? []),
    );
  });
  api.post('/api/task/material/favorite/set', setFavorite);
}
