import {
  anything,
  either,
  flag,
  id,
  listOf,
  maybe,
  maybeListOf,
  number,
  numberOrText,
  oneOf,
  or,
  type Read,
  record,
  text,
} from '../values/read';
import { apiGet, apiPost, type NumberOrText } from './call';
import { type PageRequest, pageOf } from './pages';

/** The material type of the tab that shows the user's favourites. */
export const FAVORITE_MATERIAL_TYPE = -1;

export const normalizeMaterialType = (value: unknown) =>
  typeof value === 'number' ? value : Number.parseInt(String(value), 10) || 0;

export const isFavoriteMaterialType = (value: unknown) => normalizeMaterialType(value) === FAVORITE_MATERIAL_TYPE;

/** A template's id is the `task_type` of the tasks that it makes. */
const templateMaterial = record({
  task_type: number,
  material_title: or(text, ''),
  material_cover: or(text, ''),
  material_url: or(text, ''),
  material_hot_score: maybe(numberOrText),
  material_corner_mark: maybe(text),
  is_favorite: maybe(flag),
});
export type TemplateMaterialItem = Read<typeof templateMaterial>;

/** `search_word` is left out when nothing is searched for. */
type SearchRequest = PageRequest & { search_word?: string };
type MaterialRequest = SearchRequest & { material_type: string };

export const getAiTemplateApi = (request: MaterialRequest) =>
  apiGet('/api/task/material', record(pageOf(templateMaterial, request)), request);

export const getMaterialFavoriteListApi = (request: SearchRequest) =>
  apiGet('/api/task/material/favorite/list', record(pageOf(templateMaterial, request)), request);

export const setMaterialFavoriteApi = (request: { task_type: number; is_favorite: boolean }) =>
  apiPost('/api/task/material/favorite/set', anything, request);

/** A text, or one choice out of `resolutionOptions`. */
const inputParameter = record({
  field: id,
  title: or(text, ''),
  value: maybe(either(id, text)),
  placeholder: maybe(text),
  required: maybe(flag),
  is_show: maybe(flag),
  resolutionOptions: maybeListOf(id),
  recommend_values: maybeListOf(id),
});
export type TemplateInputParameter = Read<typeof inputParameter>;

const fileParameter = record({
  field: id,
  title: or(text, ''),
  value: maybeListOf(text),
  file_type: oneOf('image', 'video', 'audio'),
  multiple: maybe(flag),
  required: maybe(flag),
  is_show: maybe(flag),
});
export type TemplateFileParameter = Read<typeof fileParameter>;

/** What the user fills in. */
export const templateParameters = record({
  input_parameters: maybeListOf(inputParameter),
  file_input_parameters: maybeListOf(fileParameter),
});
export type TemplateParameters = Read<typeof templateParameters>;

const templateDetail = record({
  task_type: numberOrText,
  material_desc: maybe(text),
  material_media: listOf(
    record({
      video_url: or(text, ''),
      thumb_url: or(text, ''),
      work_collection_type: maybe(number),
      templete_parameters: maybe(templateParameters),
    }),
  ),
  templete_parameters: maybe(templateParameters),
});
export type AiTemplateDetail = Read<typeof templateDetail>;
export const getAiTemplateDetailApi = (request: { task_type: NumberOrText }) =>
  apiGet('/api/task/material/detail', templateDetail, request);

export type TemplateTaskRequest = {
  task_type: number;
  parameters: {
    input_parameters: { field: string; value: string; is_show?: boolean }[];
    file_input_parameters: (Pick<TemplateFileParameter, 'field' | 'file_type' | 'multiple' | 'is_show'> & {
      value: string[];
    })[];
  };
  extra: string;
};

/** A video made with a template, and its place among the template's examples, counted from 1. */
const materialWork = record({
  task_type: number,
  task_name: or(text, ''),
  templete_idx: or(number, 1),
  material_title: or(text, ''),
  material_hot_score: maybe(numberOrText),
  material_cover: or(text, ''),
  material_cover_data: maybe(record({ media_url: or(text, ''), width: or(number, 0), height: or(number, 0) })),
  material_corner_mark: maybe(text),
  is_favorite: maybe(flag),
});
export type MaterialWork = Read<typeof materialWork>;
export const getMaterialWorkListApi = (request: MaterialRequest) =>
  apiGet('/api/task/material/work/list', record(pageOf(materialWork, request)), request);
