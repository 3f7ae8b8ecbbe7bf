import type { TemplateInputParameter, TemplateTaskRequest } from '../core/api/templateApi';
import { TASK_TYPES } from '../core/tools';
import type { ParamSection } from '../video-models/paramSections';
import type { VideoModelConfig } from '../video-models/videoModelApi';
import { getDurationRange, getModelConfigByName, getTemplateRatios } from '../video-models/videoModels';
import { getModelDefaults, updateDurationParams } from '../video-models/videoParams';

const { IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME } = TASK_TYPES;
/** 图生视频, 文生视频 and 首尾帧生视频. */
export const CLIP_TYPE_TO_TASK_TYPE = { IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME } as const;

export const isVideoGeneration = (taskType: number) => Object.values<number>(CLIP_TYPE_TO_TASK_TYPE).includes(taskType);

const MODEL_FIELD = 'model';
/** 首尾帧生视频 sends its images as files, without this field. */
const IMAGE_FIELD = 'image_urls';
const MODEL_PARAM_KINDS = ['resolution', 'ratio', 'duration'] as const;
const KIND_ORDER: ParamSection['kind'][] = [...MODEL_PARAM_KINDS, 'other'];

/** Request field → selected value. The names of the fields depend on the model. */
export type VideoFieldValues = Record<string, string>;

/** The settings of the selected model and of the tool's template. */
export type VideoForm = {
  models: readonly VideoModelConfig[];
  templateParams: readonly TemplateInputParameter[];
  values: VideoFieldValues;
  /** The user has set the duration. */
  durationEdited: boolean;
};

const getModelFields = (model?: VideoModelConfig) => ({
  model: MODEL_FIELD,
  duration: model?.duration_field || 'duration',
  ratio: model?.ratio_field || 'aspect_ratio',
  resolution: model?.resolution_field || 'resolution',
});

/** Returns the fields of the selected model, and those of the template that no model has. */
function buildParamsFromModelConfig(
  models: readonly VideoModelConfig[],
  modelName: string | undefined,
  templateParams: readonly TemplateInputParameter[],
): readonly TemplateInputParameter[] {
  const model = getModelConfigByName(models, modelName);
  if (!model) return templateParams;
  const fields = getModelFields(model);
  const ratios = getTemplateRatios(model);
  const defaults = getModelDefaults(model, ratios);
  const modelFields = new Set(models.flatMap((each) => Object.values(getModelFields(each))));
  const createParam = (field: string, title: string, value?: string, recommend_values: string[] = []) => ({
    title,
    placeholder: title,
    required: false,
    is_show: true,
    ...templateParams.find((param) => param.field === field),
    field,
    value: value || undefined,
    recommend_values,
  });
  return [
    createParam(
      fields.model,
      '生成模型',
      model.model_name,
      models.map(({ model_name }) => model_name),
    ),
    createParam(fields.duration, '视频时长', defaults.duration, model.duration),
    createParam(fields.ratio, '视频比例', defaults.ratio, ratios),
    createParam(fields.resolution, '分辨率', defaults.resolution, model.resolution),
    ...templateParams.filter(({ field }) => !modelFields.has(field)),
  ];
}

export const getFormParams = ({ models, templateParams, values }: VideoForm) =>
  buildParamsFromModelConfig(models, values[MODEL_FIELD], templateParams);

const getDefaultValues = (params: readonly TemplateInputParameter[]): VideoFieldValues =>
  Object.fromEntries(params.flatMap(({ field, value }) => (value ? [[field, value]] : [])));

export const createVideoForm = (
  models: readonly VideoModelConfig[],
  templateParams: readonly TemplateInputParameter[],
): VideoForm => ({
  models,
  templateParams,
  values: getDefaultValues(buildParamsFromModelConfig(models, undefined, templateParams)),
  durationEdited: false,
});

export type VideoFormChoice = Pick<VideoForm, 'values' | 'durationEdited'>;

/** Restores the choice of a retried task, unless its model is no longer offered. */
export const restoreVideoForm = (form: VideoForm, choice?: VideoFormChoice): VideoForm => {
  const name = choice?.values[MODEL_FIELD];
  return getModelConfigByName(form.models, name)?.model_name === name ? { ...form, ...choice } : form;
};

export function getVideoSelection({ models, values }: VideoForm) {
  const model = getModelConfigByName(models, values[MODEL_FIELD]);
  const fields = getModelFields(model);
  const getValue = (field: string) => values[field] ?? '';
  return {
    model,
    fields,
    resolution: getValue(fields.resolution),
    ratio: getValue(fields.ratio),
    duration: getValue(fields.duration),
  };
}

/** Selects a model with its default settings. Values of the template's fields stay. */
export function switchVideoModel(form: VideoForm, modelName: string, preservesManualDuration: boolean): VideoForm {
  const { models, templateParams, values } = form;
  const { fields, ...params } = getVideoSelection(form);
  const next = getModelConfigByName(models, modelName);
  if (!next || next.model_name === values[MODEL_FIELD]) return form;

  const durationEdited = preservesManualDuration && form.durationEdited;
  const isModelField = (field: string) => Object.values(fields).includes(field);
  const nextFields = getModelFields(next);
  const defaults = getModelDefaults(next, getTemplateRatios(next), params, durationEdited);
  return {
    ...form,
    durationEdited,
    values: {
      ...getDefaultValues(buildParamsFromModelConfig(models, modelName, templateParams)),
      ...Object.fromEntries(Object.entries(values).filter(([field]) => !isModelField(field))),
      ...Object.fromEntries(MODEL_PARAM_KINDS.map((kind) => [nextFields[kind], defaults[kind]])),
    },
  };
}

/** Sets a field, and adapts the duration if it depends on the field. */
export function changeVideoField(
  form: VideoForm,
  field: string,
  value: string,
  preservesManualDuration: boolean,
): VideoForm {
  const { model, fields, ...params } = getVideoSelection(form);
  const values = { ...form.values, [field]: value };
  const kind = MODEL_PARAM_KINDS.find((name) => fields[name] === field);
  if (!kind) return { ...form, values };

  const change = updateDurationParams(params, { [kind]: value }, model, form.durationEdited, preservesManualDuration);
  // The duration also counts as edited if the user selects the current one.
  const durationEdited = change.durationEdited ?? (form.durationEdited || kind === 'duration');
  const { duration } = change.params ?? params;
  return { ...form, durationEdited, values: { ...values, [fields.duration]: duration } };
}

export function getFieldSections(form: VideoForm, onSelect: (field: string, value: string) => void): ParamSection[] {
  const { model, fields, resolution } = getVideoSelection(form);
  return getFormParams(form)
    .filter(({ field, is_show }) => is_show && field !== MODEL_FIELD)
    .map(({ field, title, placeholder, value = '', recommend_values = [] }): ParamSection => {
      const kind = MODEL_PARAM_KINDS.find((name) => fields[name] === field) ?? 'other';
      return {
        kind,
        title: kind === 'other' ? placeholder || title : undefined,
        options: recommend_values,
        range: kind === 'duration' ? getDurationRange(model, resolution) : undefined,
        selected: form.values[field] ?? value,
        onSelect: (option) => onSelect(field, option),
      };
    })
    .sort((one, other) => KIND_ORDER.indexOf(one.kind) - KIND_ORDER.indexOf(other.kind));
}

type Prompt = { field: string; text: string };
type InputParameter = TemplateTaskRequest['parameters']['input_parameters'][number];

export function buildSubmissionInputs(form: VideoForm, prompt: Prompt, taskType: number): InputParameter[] {
  const inputs = new Map<string, InputParameter>();
  for (const { field, value, is_show } of getFormParams(form)) {
    const selected = form.values[field] || value;
    if (selected !== undefined) inputs.set(field, { field, value: selected, is_show });
  }
  inputs.delete(prompt.field);
  if (taskType === CLIP_TYPE_TO_TASK_TYPE.FIRST_LAST_FRAME) inputs.delete(IMAGE_FIELD);
  return [{ field: prompt.field, value: prompt.text, is_show: true }, ...inputs.values()];
}
