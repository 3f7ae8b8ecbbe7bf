import { id, read } from '../core/utils/schema';
import type { PickedImage, PickedMediaAsset } from '../media/mediaKinds';
import type { AIVideoExample, QuickOption } from '../video-models/videoModelApi';
import { fitDuration, getDurationRange } from '../video-models/videoModels';
import {
  CLIP_TYPE_TO_TASK_TYPE,
  getFormParams,
  getVideoSelection,
  switchVideoModel,
  type VideoForm,
} from './videoFields';

const { IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME } = CLIP_TYPE_TO_TASK_TYPE;

/** The user's files for a video. */
export type Material = {
  /** For 首尾帧生视频 the first frame. */
  images: PickedImage[];
  lastFrame: PickedImage[];
  /** Only some models use it. */
  audio?: PickedMediaAsset;
};

/** Returns the images that the tool uses, in the order in which they are sent. */
export function getImages(taskType: number, { images, lastFrame }: Material) {
  if (taskType === TEXT_TO_VIDEO) return [];
  return taskType === FIRST_LAST_FRAME ? [...images, ...lastFrame] : images;
}

const toImages = (url?: string): PickedImage[] => (url ? [{ id: url, uri: url }] : []);

/** Replaces only the images that the direction has. */
export function applyDirection(taskType: number, material: Material, direction: QuickOption): Material {
  const { reference_image_url, first_frame_url, last_frame_url } = direction;
  const images = toImages({ [IMAGE_TO_VIDEO]: reference_image_url, [FIRST_LAST_FRAME]: first_frame_url }[taskType]);
  const lastFrame = toImages(taskType === FIRST_LAST_FRAME ? last_frame_url : undefined);
  return {
    ...material,
    images: images.length > 0 ? images : material.images,
    lastFrame: lastFrame.length > 0 ? lastFrame : material.lastFrame,
  };
}

/** Replaces all images with those of the example. If it has none, the user's images stay. */
export function applyExample(taskType: number, material: Material, example: AIVideoExample): Material {
  const { cover_url, first_frame_url, last_frame_url } = example;
  const hasFrames = taskType === FIRST_LAST_FRAME;
  const images = toImages(hasFrames ? first_frame_url : cover_url);
  const lastFrame = hasFrames ? toImages(last_frame_url) : [];
  return images.length + lastFrame.length > 0 ? { ...material, images, lastFrame } : material;
}

/** Selects the model and the settings of an example, as far as they are still offered. */
export function applyExampleFields(video: VideoForm, example: AIVideoExample): VideoForm {
  const isOffered = video.models.some(({ model_name }) => model_name === example.model);
  const next = isOffered ? switchVideoModel(video, String(example.model), false) : video;
  const { model, fields } = getVideoSelection(next);

  // The page's summary omits the other settings, so the user would not notice values of a previous example.
  const otherParams = next.templateParams.filter(({ field }) => !Object.values(fields).includes(field));
  const values = { ...next.values, ...Object.fromEntries(otherParams.map(({ field, value = '' }) => [field, value])) };
  for (const { field, recommend_values: options = [] } of getFormParams(next)) {
    const value = read(id, example[field]);
    if (value && (options.length === 0 || options.includes(value))) values[field] = value;
  }
  const resolution = values[fields.resolution];
  const exampleDuration = getDurationRange(model, resolution) ? read(id, example[fields.duration]) : undefined;
  values[fields.duration] = fitDuration(model, resolution, exampleDuration ?? values[fields.duration]);
  return { ...next, values, durationEdited: false };
}
