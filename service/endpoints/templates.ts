import { readFileSync } from 'node:fs';
import path from 'node:path';
import { type Api, ApiError, type Call } from '../api.ts';
import { createFileField, createTextField, type Form } from '../forms.ts';
import { varyEmptyFields } from '../optionalFields.ts';
import { getSampleUrl } from '../samples.ts';
import {
  getFeedPage,
  getHomeImageUrl,
  getHotBadgeUrl,
  getNewBadgeUrl,
  getTemplateVideoUrl,
  matchesSearch,
} from './feedMedia.ts';
import { ALL_TEMPLATES, findTemplate, listColourVariants, type SampleTemplate, TEMPLATES } from './templateSamples.ts';

const IMAGE_DIRECTORY = path.join(import.meta.dirname, '../../public/resources/home');
const IMAGE = 2;

const [ALL, HOTTEST, NEWEST] = [0, 2, 3];
const LATEST = TEMPLATES.slice(0, 8);
const getHotScore = ({ task_type }: SampleTemplate) => (task_type * 7919) % 9700;
const isHot = (template: SampleTemplate) => getHotScore(template) > 6000;
const isNew = (template: SampleTemplate) => LATEST.includes(template);

const TAB_RULES: { [materialType: number]: ((template: SampleTemplate) => boolean) | undefined } = {
  [ALL]: () => true,
  [HOTTEST]: isHot,
  [NEWEST]: isNew,
};
function filterByTab({ query }: Call, templates: SampleTemplate[]) {
  const type = Number(query.material_type);
  return templates.filter(TAB_RULES[type] ?? (({ tabs }) => tabs.includes(type)));
}

const IMAGE_KINDS: SampleTemplate['kind'][] = ['portrait', 'drawing', 'poster'];

const getFavorites = ({ user, database }: Call) => (user && database.data.favoriteTemplates[user.passid]) || [];

function listTemplates(call: Call, templates: SampleTemplate[]) {
  const favorites = getFavorites(call);
  const matches = templates.filter(({ name }) => matchesSearch(call, name));
  return getFeedPage(
    call,
    matches.map((template) => ({
      task_type: template.task_type,
      material_title: template.name,
      material_cover: getHomeImageUrl(call, `work/${template.picture}`),
      material_url: getTemplateVideoUrl(call, template.picture),
      material_hot_score: String(getHotScore(template)),
      material_corner_mark: isNew(template) ? getNewBadgeUrl(call) : '',
      is_favorite: favorites.includes(template.task_type) ? 1 : '',
    })),
  );
}

/** Reads the image size from the WebP header. */
function getSize(file: string) {
  const header = readFileSync(path.join(IMAGE_DIRECTORY, `${file}.webp`));
  return { width: header.readUInt16LE(26), height: header.readUInt16LE(28) };
}

/** Lists the first videos of all templates, then the second ones, so that neighbours look different. */
function listExamples(call: Call) {
  const templates = filterByTab(call, TEMPLATES);
  return [0, 1, 2].flatMap((index) =>
    templates.flatMap((template) => {
      const title = template.exampleTitles[index];
      if (!title || !matchesSearch(call, title, template.name)) return [];
      const cover = getHomeImageUrl(call, `work/${template.picture}`);
      return {
        task_type: template.task_type,
        task_name: template.name,
        templete_idx: index + 1,
        material_title: title,
        material_hot_score: getHotScore(template) + index * 37,
        material_cover: cover,
        // Some covers have no size.
        material_cover_data: { media_url: cover, ...(index < 2 && getSize(`work/${template.picture}`)) },
        material_corner_mark: index === 0 && isHot(template) ? getHotBadgeUrl(call) : '',
        is_favorite: getFavorites(call).includes(template.task_type) ? 1 : '',
      };
    }),
  );
}

const photoField = createFileField('image_urls', '上传照片', 'image');
const ratioField = createTextField('aspect_ratio', '画面比例', {
  placeholder: '请选择',
  resolutionOptions: ['3:4', '1:1', '9:16'],
});
const resolutionField = createTextField('resolution', '分辨率', { value: 720, resolutionOptions: [720, 1080] });
const createStyleField = ({ name }: SampleTemplate) =>
  createTextField('style', '风格', { value: name, is_show: false });

/** Together the forms contain every kind of field. */
const FORMS: { [Kind in SampleTemplate['kind']]: (call: Call, template: SampleTemplate) => Form } = {
  portrait: (_call, template) => ({
    input_parameters: [
      ratioField,
      createTextField('prompt', '补充要求', { required: false, placeholder: '例如：笑得自然一点' }),
      createStyleField(template),
    ],
    file_input_parameters: [photoField],
  }),
  drawing: (_call, { exampleTitles }) => ({
    input_parameters: [
      createTextField('prompt', '画面描述', { placeholder: '想看到什么样的画面', recommend_values: exampleTitles }),
      ratioField,
    ],
    file_input_parameters: [{ ...photoField, title: '参考图片', required: false }],
  }),
  poster: () => ({
    input_parameters: [
      createTextField('city', '城市', { placeholder: '例如：杭州', recommend_values: ['杭州', '成都', '厦门'] }),
      ratioField,
    ],
    file_input_parameters: [{ ...photoField, title: '旅途照片', required: false }],
  }),
  dance: (call, template) => ({
    input_parameters: [resolutionField, createStyleField(template)],
    file_input_parameters: [
      photoField,
      createFileField('video_urls', '参考舞蹈', 'video', { value: [getTemplateVideoUrl(call, template.picture)] }),
      createFileField('audio_urls', '背景音乐', 'audio', {
        required: false,
        value: [getSampleUrl(call, 'strings.mp3')],
      }),
    ],
  }),
  album: (call, template) => ({
    input_parameters: [
      createTextField('title', '主角名字', { placeholder: '例如：团团', recommend_values: ['团团', '小满', '来福'] }),
      createStyleField(template),
    ],
    file_input_parameters: [
      { ...photoField, multiple: true, value: [getSampleUrl(call, 'cake.jpg'), getSampleUrl(call, 'cup.jpg')] },
      createFileField('video_urls', '花絮视频', 'video', { multiple: true, required: false }),
      createFileField('logo_urls', '水印', 'image', { value: [getSampleUrl(call, 'bag.jpg')], is_show: false }),
    ],
  }),
  story: (_call, { exampleTitles }) => ({
    input_parameters: [
      createTextField('prompt', '主题', { placeholder: '想讲一个什么样的故事', recommend_values: exampleTitles }),
      resolutionField,
    ],
    file_input_parameters: [createFileField('audio_urls', '旁白录音', 'audio', { required: false, multiple: true })],
  }),
};

export const getTemplateForm = (call: Call, template: SampleTemplate) => FORMS[template.kind](call, template);

/** The examples of a story template also fill in the theme, except the first one. */
function getExampleForm(call: Call, template: SampleTemplate, index: number) {
  if (template.kind !== 'story' || index === 0) return {};
  const { input_parameters, ...files } = getTemplateForm(call, template);
  const [themeField, ...otherFields] = input_parameters;
  return {
    templete_parameters: {
      ...files,
      input_parameters: [{ ...themeField, value: template.exampleTitles[index] }, ...otherFields],
    },
  };
}

function getDetail(call: Call) {
  const template = findTemplate(Number(call.query.task_type));
  if (!template) throw new ApiError('模板不存在');
  const { task_type, name, exampleTitles, kind } = template;
  const isImageTemplate = IMAGE_KINDS.includes(kind);
  const imageUrls = listColourVariants(template.picture).map((name) => getHomeImageUrl(call, `work/${name}`));
  return varyEmptyFields({
    task_type,
    material_desc: `${name}：选好素材，一键生成同款${isImageTemplate ? '图片' : '视频'}`,
    material_media: exampleTitles.map((_title, index) => {
      // The first example of an image template is a video that shows its creation.
      const isImage = isImageTemplate && index > 0;
      return {
        video_url: isImage ? imageUrls[index] : `${getTemplateVideoUrl(call, template.picture)}?work=${index + 1}`,
        thumb_url: imageUrls[index],
        ...(isImage && { work_collection_type: IMAGE }),
        ...getExampleForm(call, template, index),
      };
    }),
    templete_parameters: getTemplateForm(call, template),
  });
}

function setFavorite({ requireUser, body, database }: Call) {
  const { passid } = requireUser();
  const task_type = Number(body.task_type);
  if (!findTemplate(task_type)) throw new ApiError('模板不存在');
  const otherFavorites = (database.data.favoriteTemplates[passid] ?? []).filter((favorite) => favorite !== task_type);
  database.data.favoriteTemplates[passid] = body.is_favorite ? [task_type, ...otherFavorites] : otherFavorites;
  database.save();
}

/** Templates, and examples that were created with them. */
export function registerTemplates(api: Api) {
  api.get('/api/task/material', (call) => listTemplates(call, filterByTab(call, ALL_TEMPLATES)));
  api.get('/api/task/material/work/list', (call) => getFeedPage(call, listExamples(call)));
  api.get('/api/task/material/detail', getDetail);
  api.get('/api/task/material/favorite/list', (call) => {
    call.requireUser();
    return listTemplates(
      call,
      getFavorites(call).flatMap((favorite) => findTemplate(favorite) ?? []),
    );
  });
  api.post('/api/task/material/favorite/set', setFavorite);
}
