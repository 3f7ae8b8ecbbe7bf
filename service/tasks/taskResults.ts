import { STORY_TASK_TYPES, TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { addressOf } from '../comicPictures.ts';
import { picture } from '../families/feedParts.ts';
import { findTemplate } from '../families/templateSamples.ts';
import { sample } from '../samples.ts';
import type { Comic, Drawing, Task } from '../world.ts';
import { COPYWRITING_RESULTS } from './copywriting.ts';
import { PORTRAIT, readExtra } from './createTask.ts';
import { TEXT_RESULTS } from './textResults.ts';

const VIDEOS = 1;
const IMAGES = 2;
const FILMS = ['morning.mp4', 'lane.mp4', 'nap.mp4', 'noodles.mp4'] as const;
const PHOTOS = ['cake.jpg', 'lake.jpg', 'portrait.jpg'];

const EXTRACTED = ['这场雨，下了整整三天。', '她说过，雨停了就回来。', '巷口的灯，一直亮到天明。'];

/** Novels, short dramas and stories, and the films that tell something. */
const NARRATED = [
  TASK_TYPES.ROLLING_TEXT,
  TASK_TYPES.CHAT,
  TASK_TYPES.NOVEL_COMIC,
  TASK_TYPES.NOVEL_ADAPTATION,
  TASK_TYPES.AI_SHORT_DRAMA,
  ...Object.values(STORY_TASK_TYPES),
];
const TALES = ['lane.mp4', 'morning.mp4'];

type Result = Record<string, unknown>;

const makePictures = (call: Call): Result => ({
  cover_list: [sample(call, 'cake.jpg')],
  image_list: PHOTOS.map((photo) => sample(call, photo)),
  work_collection_type: IMAGES,
});

const latest = ({ versions }: Drawing) => versions.at(-1) ?? [];

/** What is there before the comic is: the characters, then the first picture. */
export function showDraft(call: Call, { step, characters, scenes }: Comic): Result {
  const drawn = [[], characters, scenes.slice(0, 1)][step - 1] ?? [];
  return { cover_list: drawn.flatMap(latest).map((name) => addressOf(call, name)) };
}

function showComic(call: Call, { comic }: Task): Result {
  const pictures = comic?.scenes.flatMap(({ versions, chosen }) => versions[chosen] ?? []) ?? [];
  const image_list = pictures.map((name) => addressOf(call, name));
  return { cover_list: image_list.slice(0, 1), image_list, work_collection_type: IMAGES };
}

/** What tools give that don't make just any film. */
const RESULTS: { [taskType: number]: (call: Call, task: Task) => Result } = {
  [TASK_TYPES.TEXT_EXTRACTION]: (call) => ({ text_list: EXTRACTED, cover_list: [sample(call, 'lane.mp4.jpg')] }),
  // The video that `/api/video/extract` finds, too.
  [TASK_TYPES.VIDEO_EXTRACTION]: (call, task) => makeVideos(call, { film: 'train.mp4', ...task }),
  ...TEXT_RESULTS,
  ...COPYWRITING_RESULTS,
  [TASK_TYPES.HOT_VIDEO_REPLICATE]: replicate,
  [TASK_TYPES.VIDEO_GENERATE]: (call, task) => makeVideos(call, { film: 'tools/adverts/presenter.mp4', ...task }),
  ...Object.fromEntries(
    [TASK_TYPES.SHOP_TEMPLATE, TASK_TYPES.DRAMA_SHOP, TASK_TYPES.AI_SHOP].map((taskType) => [taskType, makeAdvert]),
  ),
  ...Object.fromEntries(NARRATED.map((taskType) => [taskType, makeNarrated])),
  [TASK_TYPES.AI_COMIC]: showComic,
  [PORTRAIT]: makePictures,
};

/** One film, or one for each video of a batch. Like those of real works, their addresses differ. */
function makeVideos(call: Call, { task_id, task_type, request, film }: Task) {
  const count =
    task_type === TASK_TYPES.BATCH_ORIGINAL && Array.isArray(request.video_urls)
      ? Math.max(1, request.video_urls.length)
      : 1;
  const first = Number(task_id) % FILMS.length;
  const order = [...FILMS.slice(first), ...FILMS.slice(0, first)];
  const films = film
    ? [film]
    : Array.from({ length: count }, () => order)
        .flat()
        .slice(0, count);
  return {
    cover_list: films.map((name) => sample(call, `${name}.jpg`)),
    video_list: films.map((name, index) => sample(call, name) + (index < order.length ? '' : `?work=${index + 1}`)),
    work_collection_type: VIDEOS,
  };
}

function makeNarrated(call: Call, task: Task) {
  return makeVideos(call, { film: TALES[Number(task.task_id) % TALES.length], ...task });
}

/** Shows the product of the example that it was made after, or the cup or bag of the album. */
function makeAdvert(call: Call, task: Task) {
  const given = JSON.stringify(task.request);
  const example = /goods\/([\w-]+)\.webp/.exec(given)?.[1];
  const product = example ?? (given.includes('帆布包') ? 'own-bag' : 'own-cup');
  return makeVideos(call, { film: `tools/adverts/${product}.mp4`, ...task });
}

const UPLOADED = 1;

/** The new video, and after it the one that it was made after, unless that was only a link. */
function replicate(call: Call, task: Task): Result {
  const { ai_shop_hot_video_replicate_options = {} } = task.request as Record<string, Record<string, unknown>>;
  const { reference_video, reference_video_cover, reference_video_type, product_image } =
    ai_shop_hot_video_replicate_options;
  const { cover_list, video_list, ...result } = makeAdvert(call, task);
  const isListed = reference_video_type === UPLOADED;
  return {
    ...result,
    cover_list: isListed ? [...cover_list, reference_video_cover ?? ''] : cover_list,
    video_list: isListed ? [...video_list, reference_video] : video_list,
    reference_video: { product_image, reference_video, reference_video_cover, reference_video_type },
    extra: JSON.stringify({ ...readExtra(task), ai_shop_hot_video_replicate_options }),
  };
}

/** Tools that give a text or a sound. Their works show the tool's picture. */
const COVERS: { [taskType: number]: string | undefined } = {
  [TASK_TYPES.DUBBING]: 'dubbing',
  [TASK_TYPES.REWRITING]: 'rewrite',
  [TASK_TYPES.TITLES]: 'title',
  [TASK_TYPES.NARRATION_COPY]: 'script',
  [TASK_TYPES.NOVEL_REWRITING]: 'novel-rewrite',
  [TASK_TYPES.COPYWRITING_REWRITE]: 'rewrite',
};

export function getResult(call: Call, task: Task) {
  const cover = COVERS[task.task_type];
  const isPortrait = findTemplate(task.task_type)?.kind === 'portrait';
  const make = RESULTS[task.task_type] ?? (isPortrait ? makePictures : makeVideos);
  return { ...(cover && { cover_list: [picture(call, `card/${cover}`)] }), ...make(call, task) };
}
