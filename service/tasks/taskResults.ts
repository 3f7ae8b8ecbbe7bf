import { albumVideos } from '../../art/samples/albumVideos.mjs';
import { getTool, TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { getImageUrl } from '../comicImages.ts';
import type { Comic, Drawing, Task } from '../database.ts';
import { getDramaVideo } from '../endpoints/dramas.ts';
import { getHomeImageUrl } from '../endpoints/feedMedia.ts';
import { findTemplate } from '../endpoints/templateSamples.ts';
import { findSampleFile } from '../samples.ts';
import { COPYWRITING_RESULTS } from './copywriting.ts';
import { PORTRAIT } from './createTask.ts';
import { findVideo } from './matchingVideos.ts';
import { createImageResult, createSampleVideoResult, createVideoResult, type Result } from './mediaResults.ts';
import { getVideoResult } from './renderedVideos.ts';
import { getVisibleComic } from './taskProgress.ts';
import { createPortraitResult, TEMPLATE_RESULTS } from './templateResults.ts';
import { TEXT_RESULTS } from './textResults.ts';

type ResultFactory = (call: Call, task: Task) => Result;

const getLatestVersion = ({ versions }: Drawing) => versions.at(-1) ?? [];

/** An unfinished comic shows its characters, or its first image. */
export function getDraftResult(call: Call, comic: Comic): Result {
  const { step, characters, scenes } = getVisibleComic(comic);
  const drawings = [[], characters, scenes.slice(0, 1)][step - 1] ?? [];
  return { cover_list: drawings.flatMap(getLatestVersion).map((name) => getImageUrl(call, name)) };
}

const createComicResult: ResultFactory = (call, { comic }) =>
  createImageResult(
    (comic?.scenes.flatMap(({ versions, chosen }) => versions[chosen] ?? []) ?? []).map((name) =>
      getImageUrl(call, name),
    ),
  );

const toTexts = (value: unknown) => (Array.isArray(value) ? value.map(String) : []);

/** Returns the user's own videos unchanged. */
const returnOwnVideos: ResultFactory = (call, task) => {
  const ownVideos = toTexts(task.request.video_urls);
  return ownVideos.length ? createVideoResult(call, ownVideos) : getVideoResult(call, task);
};

/** Only the album's videos have copies without subtitles. */
const removeSubtitles: ResultFactory = (call, task) => {
  const sampleFile = findSampleFile(call, toTexts(task.request.video_urls)[0] ?? '');
  const hasSubtitles = albumVideos.some(({ file, lines }) => file === sampleFile && lines.length > 0);
  return hasSubtitles ? createSampleVideoResult(call, `tools/clean/${sampleFile}`) : returnOwnVideos(call, task);
};

/** Returns the video of the selected drama, or the first episode that the user has uploaded. */
const createRemixResult: ResultFactory = (call, { request }) => {
  const { task_id } = (request.cloud_material_options ?? {}) as { task_id?: number };
  const [episode] = toTexts(request.video_urls);
  const video = getDramaVideo(task_id) ?? findVideo(call, request);
  return task_id || !episode ? createSampleVideoResult(call, video) : createVideoResult(call, [episode]);
};

const UPLOADED = 1;

/** The video that the user has had replicated. Undefined for other tasks. */
export function getReferenceVideo({ task_type, request }: Task) {
  if (task_type !== TASK_TYPES.HOT_VIDEO_REPLICATE) return undefined;
  const { ai_shop_hot_video_replicate_options = {} } = request as Record<string, Record<string, unknown>>;
  const { product_image, reference_video, reference_video_cover, reference_video_type } =
    ai_shop_hot_video_replicate_options;
  return { product_image, reference_video, reference_video_cover, reference_video_type };
}

/** The cover of an uploaded reference video follows the cover of the new video. */
function createReplicateResult(call: Call, task: Task): Result {
  const { cover_list, ...result } = getVideoResult(call, task);
  const { reference_video_type, reference_video_cover } = getReferenceVideo(task) ?? {};
  const hasSecondCover = reference_video_type === UPLOADED;
  return { ...result, cover_list: hasSecondCover ? [...cover_list, reference_video_cover ?? ''] : cover_list };
}

/** Tools that are missing here return the user's videos, or create a video that fits the request. */
const RESULTS: { [taskType: number]: ResultFactory | undefined } = {
  // The same video as in `/api/video/extract`.
  [TASK_TYPES.VIDEO_EXTRACTION]: (call) => createSampleVideoResult(call, 'train.mp4'),
  ...TEXT_RESULTS,
  ...COPYWRITING_RESULTS,
  [TASK_TYPES.SUBTITLE_COVER]: removeSubtitles,
  [TASK_TYPES.SUBTITLE_REMOVAL]: removeSubtitles,
  [TASK_TYPES.HIGH_MIX]: createRemixResult,
  [TASK_TYPES.ORIGINAL_NARRATION]: createRemixResult,
  [TASK_TYPES.OVERSEAS_HIGH_MIX]: createRemixResult,
  [TASK_TYPES.BATCH_ORIGINAL]: returnOwnVideos,
  [TASK_TYPES.HOT_VIDEO_REPLICATE]: createReplicateResult,
  [TASK_TYPES.DIGITAL_HUMAN_CREATE]: (_call, { request }) => createImageResult(toTexts(request.resource_urls)),
  [TASK_TYPES.AI_COMIC]: createComicResult,
  [PORTRAIT]: createPortraitResult,
};

/** Covers of results without a thumbnail, like texts, audio and uploaded videos. */
const COVERS: { [taskType: number]: string | undefined } = {
  [TASK_TYPES.DUBBING]: 'dubbing',
  [TASK_TYPES.REWRITING]: 'rewrite',
  [TASK_TYPES.TITLES]: 'title',
  [TASK_TYPES.NARRATION_COPYWRITING]: 'script',
  [TASK_TYPES.NOVEL_REWRITING]: 'novel-rewrite',
  [TASK_TYPES.COPYWRITING_REWRITE]: 'rewrite',
  [TASK_TYPES.REMAKE]: 'recreate',
  [TASK_TYPES.TEXT_EXTRACTION]: 'text-extract',
  [TASK_TYPES.SUBTITLE_COVER]: 'subtitle-cover',
  [TASK_TYPES.PACKAGING]: 'packaging',
  [TASK_TYPES.SUBTITLE_REMOVAL]: 'subtitle-erase',
  [TASK_TYPES.WATERMARK_REMOVAL]: 'video-erase',
  [TASK_TYPES.HIGH_MIX]: 'high-mix',
  [TASK_TYPES.WATERMARK]: 'watermark',
  [TASK_TYPES.ORIGINAL_NARRATION]: 'narration-original',
  [TASK_TYPES.NARRATION]: 'voice-over',
  [TASK_TYPES.BATCH_ORIGINAL]: 'batch',
};

function getResultFactory({ task_type }: Task): ResultFactory {
  const template = findTemplate(task_type);
  if (template) return (call, task) => TEMPLATE_RESULTS[template.kind](call, task, template);
  return RESULTS[task_type] ?? (getTool(task_type)?.input === 'video' ? returnOwnVideos : getVideoResult);
}

export function getResult(call: Call, task: Task) {
  const createResult = getResultFactory(task);
  const result =
    task.film && createResult !== createReplicateResult
      ? createSampleVideoResult(call, task.film)
      : createResult(call, task);
  const cover = COVERS[task.task_type];
  if (!cover) return result;
  const covers = toTexts(result.cover_list);
  return {
    ...result,
    cover_list: (covers.length ? covers : ['']).map((url) => url || getHomeImageUrl(call, `card/${cover}`)),
  };
}
