import type { TemplateInputParameter, TemplateTaskRequest } from '../core/api/templateApi';
import { TASK_TYPES } from '../core/tools';
import type { ParamSection } from '../video-models/paramSections';
import type { VideoModelConfig } from '../video-models/videoModelApi';
import { getDurationRange, getModelConfigByName, getRatios } from '../video-models/videoModels';
import { getModelDefaults, updateDurationParams } from '../video-models/videoParams';

const { IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME } = TASK_TYPES;
/** 图生视频, 文生视频 and 首尾帧生视频. */
export const CLIP_TYPE_TO_TASK_TYPE = { IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME } as const;

export const isVideoGeneration = (taskType: number) => Object.values<number>(CLIP_TYPE_TO_TASK_TYPE).includes(taskType);

const MODEL_FIELD = 'model';
/** With a first and a last frame, the pictures travel as files only. */
const IMAGE_FIELD = 'image_urls';
const MODEL_KINDS = ['resolution', 'ratio', 'duration'] as const;
const KIND_ORDER: ParamSection['kind'][] = [...MODEL_KINDS, 'other'];

/** What was chosen, by the names under which it is sent. Each model has its own names. */
export type VideoFieldValues = Record<string, string>;

/** A form that a template and the chosen model make up together. */
export type VideoForm = {
  models: readonly VideoModelConfig[];
  templateParams: readonly TemplateInputParameter[];
  values: VideoFieldValues;
  /** The user set the duration by hand. */
  durationEdited: boolean;
};

const getModelFields = (model?: VideoModelConfig) => ({
  model: MODEL_FIELD,
  duration: model?.duration_field || 'duration',
  ratio: model?.ratio_field || 'aspect_ratio',
  resolution: model?.resolution_field || 'resolution',
});

/** The fields of a model, and those of the template that no model has. */
function buildParamsFromModelConfig(
  models: readonly VideoModelConfig[],
  modelName: string | undefined,
  templateParams: readonly TemplateInputParameter[],
): readonly TemplateInputParameter[] {
  const model = getModelConfigByName(models, modelName);
  if (!model) return templateParams;
  const fields = getModelFields(model);
  const ratios = getRatios(model);
  const defaults = getModelDefaults(model, ratios);
  const modelFields = new Set(models.flatMap((each) => Object.values(getModelFields(each))));
  const describe = (field: string, title: string, value?: string, recommend_values: string[] = []) => ({
    ...{ title, placeholder: title, required: false, is_show: true },
    ...templateParams.find((param) => param.field === field),
    ...{ field, value: value || undefined, recommend_values },
  });
  return [
    describe(
      fields.model,
      '生成模型',
      model.model_name,
      models.map(({ model_name }) => model_name),
    ),
    describe(fields.duration, '视频时长', defaults.duration, model.duration),
    describe(fields.ratio, '视频比例', defaults.ratio, ratios),
    describe(fields.resolution, '分辨率', defaults.resolution, model.resolution),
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

/** As it was chosen for a former task, unless the model has gone since. */
export const resumeVideoForm = (form: VideoForm, choice?: VideoFormChoice): VideoForm => {
  const name = choice?.values[MODEL_FIELD];
  return getModelConfigByName(form.models, name)?.model_name === name ? { ...form, ...choice } : form;
};

/** The model in force, and what was chosen with it. */
export function getVideoSelection({ models, values }: VideoForm) {
  const model = getModelConfigByName(models, values[MODEL_FIELD]);
  const fields = getModelFields(model);
  const chosenIn = (field: string) => values[field] ?? '';
  return {
    model,
    fields,
    resolution: chosenIn(fields.resolution),
    ratio: chosenIn(fields.ratio),
    duration: chosenIn(fields.duration),
  };
}

/** Another model brings its own choices; what the template asks for stays. */
export function switchVideoModel(form: VideoForm, modelName: string, preservesManual: boolean): VideoForm {
  const { models, templateParams, values } = form;
  const { fields, ...chosen } = getVideoSelection(form);
  const next = getModelConfigByName(models, modelName);
  if (!next || next.model_name === values[MODEL_FIELD]) return form;

  const durationEdited = preservesManual && form.durationEdited;
  const isOfModel = (field: string) => Object.values(fields).includes(field);
  const nextFields = getModelFields(next);
  const defaults = getModelDefaults(next, getRatios(next), chosen, durationEdited);
  return {
    ...form,
    durationEdited,
    values: {
      ...getDefaultValues(buildParamsFromModelConfig(models, modelName, templateParams)),
      ...Object.fromEntries(Object.entries(values).filter(([field]) => !isOfModel(field))),
      ...Object.fromEntries(MODEL_KINDS.map((kind) => [nextFields[kind], defaults[kind]])),
    },
  };
}

/** One choice of the parameter sheet, with what it changes besides. */
export function changeVideoField(form: VideoForm, field: string, value: string, preservesManual: boolean): VideoForm {
  const { model, fields, ...chosen } = getVideoSelection(form);
  const values = { ...form.values, [field]: value };
  const kind = MODEL_KINDS.find((name) => fields[name] === field);
  if (!kind) return { ...form, values };

  const change = updateDurationParams(chosen, { [kind]: value }, model, form.durationEdited, preservesManual);
  // Who lets go of the slider where it was has set the duration by hand as well.
  const durationEdited = change.durationEdited ?? (form.durationEdited || kind === 'duration');
  const { duration } = change.params ?? chosen;
  return { ...form, durationEdited, values: { ...values, [fields.duration]: duration } };
}

/** What the parameter sheet shows of a form. */
export function getFieldSections(form: VideoForm, onSelect: (field: string, value: string) => void): ParamSection[] {
  const { model, fields, resolution } = getVideoSelection(form);
  return getFormParams(form)
    .filter(({ field, is_show }) => is_show && field !== MODEL_FIELD)
    .map(({ field, title, placeholder, value = '', recommend_values = [] }): ParamSection => {
      const kind = MODEL_KINDS.find((name) => fields[name] === field) ?? 'other';
      return {
        kind,
        title: kind === 'other' ? placeholder || title : undefined,
        options: recommend_values,
        range: kind === 'duration' ? getDurationRange(model, resolution) : undefined,
        chosen: form.values[field] ?? value,
        onSelect: (option) => onSelect(field, option),
      };
    })
    .sort((one, other) => KIND_ORDER.indexOf(one.kind) - KIND_ORDER.indexOf(other.kind));
}

type Prompt = { field: string; text: string };
type SentInput = TemplateTaskRequest['parameters']['input_parameters'][number];

/** The description comes first. */
export function buildSubmissionInputs(form: VideoForm, prompt: Prompt, taskType: number): SentInput[] {
  const inputs = new Map<string, SentInput>();
  for (const { field, value, is_show } of getFormParams(form)) {
    const chosen = form.values[field] || value;
    if (chosen !== undefined) inputs.set(field, { field, value: chosen, is_show });
  }
  inputs.delete(prompt.field);
  if (taskType === CLIP_TYPE_TO_TASK_TYPE.FIRST_LAST_FRAME) inputs.delete(IMAGE_FIELD);
  return [{ field: prompt.field, value: prompt.text, is_show: true }, ...inputs.values()];
}
