import { existsSync } from 'node:fs';
import path from 'node:path';
import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { addressOf } from '../comicPictures.ts';
import { drawChapter } from '../endpoints/comicStudio.ts';
import { listDigitalHumans } from '../endpoints/digitalHumans.ts';
import { templateFile } from '../endpoints/feedParts.ts';
import { findTemplate } from '../endpoints/templateSamples.ts';
import { drawChat, drawPage } from '../rollingWords.ts';
import { findSample, sample } from '../samples.ts';
import type { Task } from '../world.ts';
import { findAdvert, findExample, findFilm } from './fittingFilm.ts';

export type Viewer = Pick<Call, 'memory' | 'request' | 'user'>;
type Request = Call['body'];

/** One of public/samples, or what the film is to be drawn of. */
type Film = string | { /** Their addresses. */ pictures: string[]; words?: () => string; cover?: string };
type FindFilm = (call: Viewer, request: Request) => Film;

const PHOTO = /\.(jpe?g|png|webp)$/i;

/** There are films of the album's photos. Nobody knows what is on others, so these are shown as they are. */
const ofPhotosOr =
  (find: FindFilm): FindFilm =>
  (call, request) => {
    const addresses = new Set(JSON.stringify(request).match(/https?:\/\/[^"\\]+/g));
    const isStored = (address: string) => existsSync(path.join(call.memory.mediaDirectory, new URL(address).pathname));
    const photos = [...addresses].filter((address) => PHOTO.test(address) && isStored(address));
    return photos.every((address) => findSample(call, address)) ? find(call, request) : { pictures: photos };
  };

/** Over footage of the chosen kind a novel is told. */
const FOOTAGE: { [category: string]: string | undefined } = {
  cutting: 'tools/photos/cake.mp4',
  cooking: 'noodles.mp4',
  scenery: 'tools/photos/lake.mp4',
};
const tellOverFootage: FindFilm = (_call, { novel_options = {} }) =>
  FOOTAGE[novel_options.feed_category] ?? 'noodles.mp4';

/** Whom somebody has drawn speaking. */
const SPEAKING: { [photo: string]: string | undefined } = {
  'portrait.jpg': 'tools/presenters/xiaoman.mp4',
  'tools/styles/city.jpg': 'tools/presenters/aqing.mp4',
};

type Input = { field: string; value: string };

/** The presenter who was chosen. 小满 stands in for those who are there no more. */
const present: FindFilm = (call, { hot_video_replicate_options: { input_params = [] } = {} }) => {
  const chosen = input_params.find(({ field }: Input) => field === 'digital_human')?.value;
  const known = listDigitalHumans(call).find(({ id }) => String(id) === chosen);
  const avatar = known?.avatar ?? sample(call, 'portrait.jpg');
  return SPEAKING[findSample(call, avatar) ?? ''] ?? { pictures: [avatar] };
};

const SCENES = 4;
/** By the numbers that the tools for novels give them. */
const ART_STYLES = ['general', 'city', 'novel', 'horror', 'immortal', 'cyber', 'cartoon'];

/** Scenes of the chapter, drawn as for a comic. */
const drawNovel: FindFilm = (call, { novel_options: { text, name, image_style }, video_options: { ratio } }) => {
  const art_style = ART_STYLES[image_style - 1] ?? '';
  const input = { novel_text: text, novel_name: name, aspect_ratio: ratio, art_style };
  const pictures = drawChapter(input, SCENES).map((picture) => addressOf(call, picture));
  return findExample(text) ?? { pictures };
};

const rollText: FindFilm = (call, { tweet_novel_options: { texts, novel_options } }) => ({
  pictures: [novel_options.bg_url],
  words: () => drawPage(JSON.parse(texts), novel_options.text_color),
  cover: sample(call, 'tools/covers/rolling.jpg'),
});
const chat: FindFilm = (call, { tweet_novel_options: { texts, novel_options } }) => ({
  pictures: [sample(call, 'tools/pages/night.jpg')],
  words: () => drawChat(JSON.parse(texts), [novel_options.sender_left_name, novel_options.sender_right_name]),
  cover: sample(call, 'tools/covers/chat.jpg'),
});

const sell = ofPhotosOr(findAdvert);

const FILMS: { [taskType: number]: FindFilm | undefined } = {
  [TASK_TYPES.FEEDING_VIDEO]: tellOverFootage,
  [TASK_TYPES.VIDEO_GENERATE]: present,
  [TASK_TYPES.ROLLING_TEXT]: rollText,
  [TASK_TYPES.CHAT]: chat,
  [TASK_TYPES.NOVEL_COMIC]: drawNovel,
  [TASK_TYPES.NOVEL_ADAPTATION]: drawNovel,
  [TASK_TYPES.SHOP_TEMPLATE]: sell,
  [TASK_TYPES.DRAMA_SHOP]: sell,
  [TASK_TYPES.AI_SHOP]: sell,
  // The other video is no product.
  [TASK_TYPES.HOT_VIDEO_REPLICATE]: (call, { ai_shop_hot_video_replicate_options: options = {} }) =>
    sell(call, { ...options, reference_video: '', reference_video_cover: '' }),
};

/** What the film of a task shows. */
export function findTaskFilm(call: Viewer, { task_type, request, film }: Task): Film {
  if (film) return film;
  const template = findTemplate(task_type);
  const { extra: _notes, ...asked } = request;
  const find = template ? ofPhotosOr(() => templateFile(template.picture)) : (FILMS[task_type] ?? ofPhotosOr(findFilm));
  return find(call, asked);
}
