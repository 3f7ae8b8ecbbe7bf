import type { TaskRequest } from '../core/api/taskRecords';
import { isRecord } from '../core/utils/records';
import type { TaskExtra, TaskExtraFile } from '../creation/taskExtra';
import type { FlowTask, OtherFlow } from './flowTask';
import { remapShopReferenceImageOptions } from './remapShopReferenceImageOptions';
import type { MapUri } from './uploadedUrls';

/** Null when the form lacks the options that the flow needs. */
type BuildRequest = (task: FlowTask, mapAddress: MapUri) => TaskRequest | null;

function mapFile(file: TaskExtraFile, mapAddress: MapUri): TaskExtraFile {
  const local = [file.localUri, file.uri].find((address) => address && mapAddress(address) !== address);
  return local ? { ...file, uri: mapAddress(local), localUri: undefined } : file;
}

const writeExtra = (extra: TaskExtra = {}, mapAddress: MapUri) =>
  JSON.stringify({ ...extra, files: extra.files?.map((file) => mapFile(file, mapAddress)) });

const buildNarration: BuildRequest = ({ taskType, form }, mapAddress) => {
  const { inputParams = [], mirrorDetailsPayload = [], localSegmentUris = [], localImageUris = [] } = form;
  const input_params = inputParams.map((parameter) => {
    const image = localImageUris.find(({ field }) => field === parameter.field);
    return image ? { ...parameter, value: mapAddress(image.localUri) } : parameter;
  });
  const mirror_details = mirrorDetailsPayload.map((detail, place) => {
    const segment = localSegmentUris.find(({ index }) => index === place);
    return segment ? { ...detail, custom_video_url: mapAddress(segment.localUri) } : detail;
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
    extra: writeExtra(form.extraData, mapAddress),
  };
};

const buildShortDrama: BuildRequest = ({ taskType, form }, mapAddress) => {
  const { ai_short_story_options, image_urls, audio_urls, video_urls, ...extra } = form.extraData ?? {};
  if (!isRecord(ai_short_story_options)) return null;
  const mapAll = (addresses: unknown) => (Array.isArray(addresses) ? addresses.map(mapAddress) : []);
  return {
    task_type: taskType,
    image_urls: mapAll(image_urls),
    audio_urls: mapAll(audio_urls),
    video_urls: mapAll(video_urls),
    ai_short_story_options,
    extra: writeExtra(extra, mapAddress),
  };
};

const buildProductVideo =
  (optionField: string, mainImageField: string): BuildRequest =>
  ({ taskType, form }, mapAddress) => {
    const { [optionField]: given, ...extra } = form.extraData ?? {};
    if (!isRecord(given)) return null;
    const options = remapShopReferenceImageOptions(given, mainImageField, mapAddress);
    const { reference_video: video } = options;
    if (typeof video === 'string') options.reference_video = mapAddress(video);
    return { task_type: taskType, [optionField]: options, extra: writeExtra(extra, mapAddress) };
  };

/** The bodies of the tasks that are not made from a template, for each flow. */
export const FLOW_REQUESTS: Record<OtherFlow, BuildRequest> = {
  videoGen: buildNarration,
  dramaShop: buildProductVideo('drama_coupon_options', 'image_url'),
  aishop: buildProductVideo('ai_shop_video_options', 'image_url'),
  viralReplicate: buildProductVideo('ai_shop_hot_video_replicate_options', 'product_image'),
  shortDrama: buildShortDrama,
};
