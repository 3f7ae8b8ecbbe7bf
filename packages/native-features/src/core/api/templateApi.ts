import { apiGet, apiPost, type NumberOrText } from './call';
import type { Page, PageRequest } from './pages';

/** The material type of the tab that shows the user's favourites. */
export const FAVORITE_MATERIAL_TYPE = -1;

export const normalizeMaterialType = (value: unknown) =>
  typeof value === 'number' ? value : Number.parseInt(String(value), 10) || 0;

export const isFavoriteMaterialType = (value: unknown) => normalizeMaterialType(value) === FAVORITE_MATERIAL_TYPE;

/** A template's id is the `task_type` of the tasks that it makes. */
export type TemplateMaterialItem = {
  task_type: number;
  material_title: string;
  material_cover: string;
  material_url: string;
  material_hot_score?: NumberOrText;
  material_corner_mark?: string;
  is_favorite?: boolean;
};

/** `search_word` is left out when nothing is searched for. */
type SearchRequest = PageRequest & { search_word?: string };
type MaterialRequest = SearchRequest & { material_type: string };

export const getAiTemplateApi = (request: MaterialRequest) =>
  apiGet<Page<TemplateMaterialItem>>('/api/task/material', request);

export const getMaterialFavoriteListApi = (request: SearchRequest) =>
  apiGet<Page<TemplateMaterialItem>>('/api/task/material/favorite/list', request);

export const setMaterialFavoriteApi = (request: { task_type: number; is_favorite: boolean }) =>
  apiPost('/api/task/material/favorite/set', request);

/** A text, or one choice out of `resolutionOptions`. */
export type TemplateInputParameter = {
  field: string;
  title: string;
  value?: string;
  placeholder?: string;
  required?: boolean;
  is_show?: boolean;
  resolutionOptions?: string[];
  recommend_values?: string[];
};

export type TemplateFileParameter = {
  field: string;
  title: string;
  value?: string[];
  file_type: 'image' | 'video' | 'audio';
  multiple?: boolean;
  required?: boolean;
  is_show?: boolean;
};

/** What the user fills in. */
export type TemplateParameters = {
  input_parameters?: TemplateInputParameter[];
  file_input_parameters?: TemplateFileParameter[];
};

export type AiTemplateDetail = {
  task_type: NumberOrText;
  material_desc?: string;
  material_media?: {
    video_url: string;
    thumb_url: string;
    work_collection_type?: number;
    templete_parameters?: TemplateParameters;
  }[];
  templete_parameters?: TemplateParameters;
};
export const getAiTemplateDetailApi = (request: { task_type: NumberOrText }) =>
  apiGet<AiTemplateDetail | undefined>('/api/task/material/detail', request);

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
export type MaterialWork = {
  task_type: number;
  task_name: string;
  templete_idx: number;
  material_title: string;
  material_hot_score?: NumberOrText;
  material_cover: string;
  material_cover_data?: { media_url: string; width: number; height: number };
  material_corner_mark?: string;
  is_favorite?: boolean;
};
export const getMaterialWorkListApi = (request: MaterialRequest) =>
  apiGet<Page<MaterialWork>>('/api/task/material/work/list', request);
