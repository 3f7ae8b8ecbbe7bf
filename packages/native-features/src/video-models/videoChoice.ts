import type { getVideoModelConfigApi, VideoModelConfig } from './videoModelApi';
import { getAllowedVideoCounts, getDefaultModelConfig, getFewest, isDurationInRange, toSeconds } from './videoModels';
import { takeModelDefaults, updateDurationParams, type VideoParams } from './videoParams';

export type VideoOffer = Awaited<ReturnType<typeof getVideoModelConfigApi>>['data'];

/** Region and language are empty with tools that don't ask for them. */
export type ChoiceParams = VideoParams & { region: string; language: string };

/** Which model makes the video, and how. */
export type VideoChoice = {
  /** None where the service has none. */
  model?: VideoModelConfig;
  params: ChoiceParams;
  /** The user set the duration by hand. */
  durationEdited: boolean;
};

/** What a tool starts with where the service names no default; the count goes before the model's own. */
export type ChoiceStart = Partial<Pick<ChoiceParams, 'region' | 'language' | 'videoCount'>>;

const getDefaultName = (entries: readonly { name: string; is_default?: boolean }[]) =>
  entries.find(({ is_default }) => is_default)?.name;

export function startVideoChoice(offer: VideoOffer, start: ChoiceStart = {}): VideoChoice {
  const params = {
    ...{ resolution: '', ratio: '', duration: '', videoCount: 0 },
    region: getDefaultName(offer.region_config) ?? start.region ?? '',
    language: getDefaultName(offer.language_config) ?? start.language ?? '',
  };
  const model = getDefaultModelConfig(offer.video_model_config);
  if (!model) return { params, durationEdited: false };
  const { params: defaults, durationEdited } = takeModelDefaults(params, model);
  return { model, durationEdited, params: { ...defaults, videoCount: start.videoCount ?? defaults.videoCount } };
}

/** The same for one video. */
export const takeOneVideo = (choice: VideoChoice): VideoChoice =>
  choice.model
    ? { ...choice, params: { ...choice.params, videoCount: getFewest(getAllowedVideoCounts(choice.model)) } }
    : choice;

/** The service has taken away the model that a former task was made with. */
export const hasGone = ({ model }: VideoChoice, { video_model_config: models }: VideoOffer) =>
  model !== undefined && !models.some(({ model_name }) => model_name === model.model_name);

export const chooseVideoModel = (
  { params, durationEdited }: VideoChoice,
  model: VideoModelConfig,
  preservesManual: boolean,
): VideoChoice => ({ model, ...takeModelDefaults(params, model, preservesManual && durationEdited) });

export const changeVideoChoice = (
  choice: VideoChoice,
  patch: Partial<ChoiceParams>,
  preservesManual: boolean,
): VideoChoice => ({
  ...choice,
  ...updateDurationParams(choice.params, patch, choice.model, choice.durationEdited, preservesManual),
});

type Target = Pick<VideoOffer, 'region_config' | 'language_config'>;

/** What keeps the video from being made as chosen. `target`: where it may be for, with tools that ask for it. */
export function findChoiceProblem(choice: VideoChoice | undefined, target?: Target) {
  const { model, params } = choice ?? {};
  if (!model || !params) return '请选择视频模型';
  const { resolution, ratio, duration, videoCount } = params;
  if (!resolution || !ratio || !duration) return '请选择分辨率、比例与时长';
  if (!isDurationInRange(model, resolution, duration)) return '当前时长不符合所选分辨率，请重新选择时长';
  if (target?.region_config.length && !params.region) return '请选择目标地区';
  if (target?.language_config.length && !params.language) return '请选择视频语言';
  if (videoCount < 1) return '请选择生成视频数量';
  return undefined;
}

/** The choice as the service takes it. The number of videos has a place of its own in each task. */
export const toModelOptions = ({ model, params }: VideoChoice) => ({
  model: model?.model_name ?? '',
  duration: Math.floor(toSeconds(params.duration)),
  resolution: params.resolution,
  ratio: params.ratio,
  ...(params.region && { region: params.region }),
  ...(params.language && { language: params.language }),
});
