import { films } from '../../art/samples/films.mjs';
import { getTool, TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { addressOf } from '../comicPictures.ts';
import { filmOfDrama } from '../endpoints/dramas.ts';
import { picture } from '../endpoints/feedParts.ts';
import { findTemplate } from '../endpoints/templateSamples.ts';
import { findSample } from '../samples.ts';
import type { Comic, Drawing, Task } from '../world.ts';
import { COPYWRITING_RESULTS } from './copywriting.ts';
import { PORTRAIT, readExtra } from './createTask.ts';
import { showTaskFilm } from './drawnFilms.ts';
import { findFilm } from './fittingFilm.ts';
import { type Result, showFilm, showPictures, showVideos } from './showWorks.ts';
import { makePortrait, TEMPLATE_RESULTS } from './templateResults.ts';
import { TEXT_RESULTS } from './textResults.ts';

type Make = (call: Call, task: Task) => Result;

const latest = ({ versions }: Drawing) => versions.at(-1) ?? [];

/** What is there before the comic is: the characters, then the first picture. */
export function showDraft(call: Call, { step, characters, scenes }: Comic): Result {
  const drawn = [[], characters, scenes.slice(0, 1)][step - 1] ?? [];
  return { cover_list: drawn.flatMap(latest).map((name) => addressOf(call, name)) };
}

const showComic: Make = (call, { comic }) =>
  showPictures(
    (comic?.scenes.flatMap(({ versions, chosen }) => versions[chosen] ?? []) ?? []).map((name) =>
      addressOf(call, name),
    ),
  );

const listOf = (value: unknown) => (Array.isArray(value) ? value.map(String) : []);

/** Gives the creator's own videos back. */
const changeVideos: Make = (call, task) => {
  const own = listOf(task.request.video_urls);
  return own.length ? showVideos(call, own) : showTaskFilm(call, task);
};

/** Of the album's films with subtitles there is a copy without them. */
const removeSubtitles: Make = (call, task) => {
  const sample = findSample(call, listOf(task.request.video_urls)[0] ?? '');
  const hasSubtitles = films.some(({ file, lines }) => file === sample && lines.length > 0);
  return hasSubtitles ? showFilm(call, `tools/clean/${sample}`) : changeVideos(call, task);
};

/** Cuts one film out of a drama, or out of the creator's own episodes. */
const remix: Make = (call, { request }) => {
  const { task_id } = (request.cloud_material_options ?? {}) as { task_id?: number };
  const [episode] = listOf(request.video_urls);
  const film = filmOfDrama(task_id) ?? findFilm(call, request);
  return task_id || !episode ? showFilm(call, film) : showVideos(call, [episode]);
};

const UPLOADED = 1;

/** The new video, and after it the one that it was made after, unless that was only a link. */
function replicate(call: Call, task: Task): Result {
  const { ai_shop_hot_video_replicate_options = {} } = task.request as Record<string, Record<string, unknown>>;
  const { product_image, reference_video, reference_video_cover, reference_video_type } =
    ai_shop_hot_video_replicate_options;
  const { cover_list, video_list, ...result } = showTaskFilm(call, task);
  const isListed = reference_video_type === UPLOADED;
  return {
    ...result,
    cover_list: isListed ? [...cover_list, reference_video_cover ?? ''] : cover_list,
    video_list: isListed ? [...video_list, reference_video] : video_list,
    reference_video: { product_image, reference_video, reference_video_cover, reference_video_type },
    extra: JSON.stringify({ ...readExtra(task), ai_shop_hot_video_replicate_options }),
  };
}

/** What tools give that neither change a video nor make one of words. */
const RESULTS: { [taskType: number]: Make | undefined } = {
  // The video that `/api/video/extract` finds, too.
  [TASK_TYPES.VIDEO_EXTRACTION]: (call) => showFilm(call, 'train.mp4'),
  ...TEXT_RESULTS,
  ...COPYWRITING_RESULTS,
  [TASK_TYPES.SUBTITLE_COVER]: removeSubtitles,
  [TASK_TYPES.SUBTITLE_REMOVAL]: removeSubtitles,
  [TASK_TYPES.HIGH_MIX]: remix,
  [TASK_TYPES.ORIGINAL_NARRATION]: remix,
  [TASK_TYPES.OVERSEAS_HIGH_MIX]: remix,
  [TASK_TYPES.BATCH_ORIGINAL]: changeVideos,
  [TASK_TYPES.HOT_VIDEO_REPLICATE]: replicate,
  [TASK_TYPES.DIGITAL_HUMAN_CREATE]: (_call, { request }) => showPictures(listOf(request.resource_urls)),
  [TASK_TYPES.AI_COMIC]: showComic,
  [PORTRAIT]: makePortrait,
};

/** Works without a picture of their own show the tool's: texts, sounds and videos that only their creator knows. */
const COVERS: { [taskType: number]: string | undefined } = {
  [TASK_TYPES.DUBBING]: 'dubbing',
  [TASK_TYPES.REWRITING]: 'rewrite',
  [TASK_TYPES.TITLES]: 'title',
  [TASK_TYPES.NARRATION_COPY]: 'script',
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

function findMake({ task_type }: Task): Make {
  const template = findTemplate(task_type);
  if (template) return (call, task) => TEMPLATE_RESULTS[template.kind](call, task, template);
  return RESULTS[task_type] ?? (getTool(task_type)?.takes === 'video' ? changeVideos : showTaskFilm);
}

export function getResult(call: Call, task: Task) {
  const make = findMake(task);
  const made = task.film && make !== replicate ? showFilm(call, task.film) : make(call, task);
  const cover = COVERS[task.task_type];
  if (!cover) return made;
  const stills = listOf(made.cover_list);
  return {
    ...made,
    cover_list: (stills.length ? stills : ['']).map((still) => still || picture(call, `card/${cover}`)),
  };
}
