import { existsSync } from 'node:fs';
import path from 'node:path';
import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { getImageUrl } from '../comicImages.ts';
import type { Task } from '../database.ts';
import { drawChapter } from '../endpoints/comicSteps.ts';
import { findPhotoUrl } from '../endpoints/digitalHumans.ts';
import { getTemplateVideoFile } from '../endpoints/feedMedia.ts';
import { findTemplate } from '../endpoints/templateSamples.ts';
import { drawChat, drawPage } from '../rollingText.ts';
import { findSampleFile, getSampleUrl } from '../samples.ts';
import { findAdvertVideo, findExample, findVideo } from './matchingVideos.ts';

export type MediaContext = Pick<Call, 'database' | 'request' | 'user'>;
type Request = Call['body'];

/** A file in public/samples, or the content of a video that has to be rendered. */
type TaskVideo =
  | string
  | {
      imageUrls: string[];
      /** Creates an SVG that scrolls over the image. */
      createOverlay?: () => string;
      cover?: string;
    };
type FindVideo = (call: MediaContext, request: Request) => TaskVideo;

const PHOTO = /\.(jpe?g|png|webp)$/i;

/** Renders a video from the user's own photos. If the request contains only samples, `find` selects the video. */
const preferOwnPhotos =
  (find: FindVideo): FindVideo =>
  (call, request) => {
    const urls = new Set(JSON.stringify(request).match(/https?:\/\/[^"\\]+/g));
    const isStored = (url: string) => existsSync(path.join(call.database.mediaDirectory, new URL(url).pathname));
    const photoUrls = [...urls].filter((url) => PHOTO.test(url) && isStored(url));
    return photoUrls.every((url) => findSampleFile(call, url)) ? find(call, request) : { imageUrls: photoUrls };
  };

/** Background videos of narrated novels, by category. */
const FOOTAGE: { [category: string]: string | undefined } = {
  cutting: 'tools/photos/cake.mp4',
  cooking: 'noodles.mp4',
  scenery: 'tools/photos/lake.mp4',
};
const findFootage: FindVideo = (_call, { novel_options = {} }) => FOOTAGE[novel_options.feed_category] ?? 'noodles.mp4';

/** Photo of a presenter → sample video in which the presenter speaks. */
const PRESENTER_VIDEOS: { [photo: string]: string | undefined } = {
  'portrait.jpg': 'tools/presenters/xiaoman.mp4',
  'tools/styles/city.jpg': 'tools/presenters/aqing.mp4',
};

type Input = { field: string; value: string };

/** Uses the photo of 小满 if the selected digital human has been deleted. */
const findPresenterVideo: FindVideo = (call, { hot_video_replicate_options: { input_params = [] } = {} }) => {
  const selectedId = input_params.find(({ field }: Input) => field === 'digital_human')?.value;
  const photo = findPhotoUrl(call, selectedId) ?? getSampleUrl(call, 'portrait.jpg');
  return PRESENTER_VIDEOS[findSampleFile(call, photo) ?? ''] ?? { imageUrls: [photo] };
};

const SCENE_COUNT = 4;
/** In the order of `image_style`, which is counted from 1. */
const ART_STYLES = ['general', 'city', 'novel', 'horror', 'immortal', 'cyber', 'cartoon'];

/** Shows scenes of the chapter, drawn like a comic. */
const findNovelVideo: FindVideo = (call, { novel_options: { text, name, image_style }, video_options: { ratio } }) => {
  const art_style = ART_STYLES[image_style - 1] ?? '';
  const input = { novel_text: text, novel_name: name, aspect_ratio: ratio, art_style };
  const imageUrls = drawChapter(input, SCENE_COUNT).map((name) => getImageUrl(call, name));
  return findExample(text) ?? { imageUrls };
};

const createRollingText: FindVideo = (call, { tweet_novel_options: { texts, novel_options } }) => ({
  imageUrls: [novel_options.bg_url],
  createOverlay: () => drawPage(JSON.parse(texts), novel_options.text_color),
  cover: getSampleUrl(call, 'tools/covers/rolling.jpg'),
});
const createChat: FindVideo = (call, { tweet_novel_options: { texts, novel_options } }) => ({
  imageUrls: [getSampleUrl(call, 'tools/pages/night.jpg')],
  createOverlay: () => drawChat(JSON.parse(texts), [novel_options.sender_left_name, novel_options.sender_right_name]),
  cover: getSampleUrl(call, 'tools/covers/chat.jpg'),
});

const findProductVideo = preferOwnPhotos(findAdvertVideo);

const VIDEOS: { [taskType: number]: FindVideo | undefined } = {
  [TASK_TYPES.FEEDING_VIDEO]: findFootage,
  [TASK_TYPES.VIDEO_GENERATE]: findPresenterVideo,
  [TASK_TYPES.ROLLING_TEXT]: createRollingText,
  [TASK_TYPES.CHAT]: createChat,
  [TASK_TYPES.NOVEL_COMIC]: findNovelVideo,
  [TASK_TYPES.NOVEL_ADAPTATION]: findNovelVideo,
  [TASK_TYPES.SHOP_TEMPLATE]: findProductVideo,
  [TASK_TYPES.DRAMA_SHOP]: findProductVideo,
  [TASK_TYPES.AI_SHOP]: findProductVideo,
  // Ignores the reference video, as it doesn't show the product.
  [TASK_TYPES.HOT_VIDEO_REPLICATE]: (call, { ai_shop_hot_video_replicate_options: options = {} }) =>
    findProductVideo(call, { ...options, reference_video: '', reference_video_cover: '' }),
};

export function findTaskVideo(call: MediaContext, { task_type, request, film }: Task): TaskVideo {
  if (film) return film;
  const template = findTemplate(task_type);
  const { extra: _notes, ...options } = request;
  const find = template
    ? preferOwnPhotos(() => getTemplateVideoFile(template.picture))
    : (VIDEOS[task_type] ?? preferOwnPhotos(findVideo));
  return find(call, options);
}
