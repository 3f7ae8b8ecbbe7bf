import type { TaskRequest } from '../core/api/taskRecords';
import { isRecord } from '../core/utils/records';
import type { TaskExtra, TaskExtraFile } from '../creation/taskExtra';
import type { FlowTask, OtherFlow } from './flowTask';
import { remapShopReferenceImageOptions } from './remapShopReferenceImageOptions';
import type { MapUri } from './uploadedUrls';

/** Returns null if the form lacks the options of the flow. */
type BuildRequest = (task: FlowTask, mapUri: MapUri) => TaskRequest | null;

function mapFile(file: TaskExtraFile, mapUri: MapUri): TaskExtraFile {
  const uploadedUri = [file.localUri, file.uri].find((uri) => uri && mapUri(uri) !== uri);
  return uploadedUri ? { ...file, uri: mapUri(uploadedUri), localUri: undefined } : file;
}

const toExtraText = (extra: TaskExtra = {}, mapUri: MapUri) =>
  JSON.stringify({ ...extra, files: extra.files?.map((file) => mapFile(file, mapUri)) });

const buildNarration: BuildRequest = ({ taskType, form }, mapUri) => {
  const { inputParams = [], mirrorDetailsPayload = [], localSegmentUris = [], localImageUris = [] } = form;
  const input_params = inputParams.map((parameter) => {
    const image = localImageUris.find(({ field }) => field === parameter.field);
    return image ? { ...parameter, value: mapUri(image.localUri) } : parameter;
  });
  const mirror_details = mirrorDetailsPayload.map((detail, detailIndex) => {
    const segment = localSegmentUris.find(({ index }) => index === detailIndex);
    return segment ? { ...detail, custom_video_url: mapUri(segment.localUri) } : detail;
  });
  return {
    task_type: taskType,
    hot_video_replicate_options: {
      input_params,
      global_context_prompt: form.globalContextPrompt || '',
      original_text: form.originalText || '',
      model_options: form.modelOptions,
      mirror_details: form.pipEnabled ? mirror_details : [],
    },
    extra: toExtraText(form.extraData, mapUri),
  };
};

const buildShortDrama: BuildRequest = ({ taskType, form }, mapUri) => {
  const { ai_short_story_options, image_urls, audio_urls, video_urls, ...extra } = form.extraData ?? {};
  if (!isRecord(ai_short_story_options)) return null;
  const mapAll = (uris: unknown) => (Array.isArray(uris) ? uris.map(mapUri) : []);
  return {
    task_type: taskType,
    image_urls: mapAll(image_urls),
    audio_urls: mapAll(audio_urls),
    video_urls: mapAll(video_urls),
    ai_short_story_options,
    extra: toExtraText(extra, mapUri),
  };
};

const buildProductVideo =
  (optionField: string, mainImageField: string): BuildRequest =>
  ({ taskType, form }, mapUri) => {
    const { [optionField]: savedOptions, ...extra } = form.extraData ?? {};
    if (!isRecord(savedOptions)) return null;
    const options = remapShopReferenceImageOptions(savedOptions, mainImageField, mapUri);
    const { reference_video: video } = options;
    if (typeof video === 'string') options.reference_video = mapUri(video);
    return { task_type: taskType, [optionField]: options, extra: toExtraText(extra, mapUri) };
  };

/** For the flows without a template. */
export const REQUEST_BUILDERS: Record<OtherFlow, BuildRequest> = {
  videoGen: buildNarration,
  dramaShop: buildProductVideo('drama_coupon_options', 'image_url'),
  aishop: buildProductVideo('ai_shop_video_options', 'image_url'),
  viralReplicate: buildProductVideo('ai_shop_hot_video_replicate_options', 'product_image'),
  shortDrama: buildShortDrama,
};
