import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { assertValid, isAddress } from '../forms.ts';

type Part = Call['body'] | undefined;
type Check = (story: Call['body'], request: Call['body']) => void;

function film({ story_description, video_options }: Call['body']) {
  assertValid(story_description?.trim(), '请填写故事描述');
  const { model, resolution, ratio, duration_seconds }: Call['body'] = video_options ?? {};
  assertValid(model && resolution && ratio && duration_seconds, '视频参数不完整');
}

const isNamedByPlace = (picture: Part, place: number) => picture?.mention_name === `@图片${place + 1}`;

const coupleFilm: Check = (story, { bg_sound_options: music }) => {
  film(story);
  const { reference_assets: pictures, story_description } = story;
  assertValid(Array.isArray(pictures) && pictures.length > 0, '请上传至少1张参考图片');
  assertValid(
    pictures.every((picture: Part) => isAddress(picture?.image_url)),
    '参考图地址无效，请重新上传',
  );
  assertValid(pictures.every(isNamedByPlace), '参考图和名称对不上');
  const mentioned = [...story_description.matchAll(/@图片(\d+)/g)].map(([, number]) => Number(number));
  assertValid(Math.max(0, ...mentioned) <= pictures.length, '故事里提到的图片不存在');
  assertValid(!music || (isAddress(music.audio_url) && music.volume > 0), '背景音乐无效，请重新选择');
};

const narratedFilm: Check = (story) => {
  film(story);
  assertValid(story.voice_id, '请选择配音');
  assertValid(story.subtitle_options?.position?.value, '请选择字幕位置');
};

const slides: Check = ({ story_description, image_options, target_seconds }) => {
  assertValid(story_description?.trim(), '请填写故事描述');
  assertValid(image_options?.resolution && image_options.ratio, '请选择图片参数');
  assertValid(target_seconds > 0, '请选择目标时长');
};

const lifeCopy: Check = ({ keyword, visual_style }) => {
  assertValid(keyword?.trim(), '请填写关键词');
  assertValid(isAddress(visual_style?.image_url), '请选择画风');
};

/** Finds the story under its kind's name. */
const of = (kind: string, check: Check) => (request: Call['body']) => {
  const { schema_version, [kind]: story }: Call['body'] = request.ai_story_options ?? {};
  assertValid(schema_version === 'ai_story.v1' && story, '故事参数不完整');
  check(story, request);
};

/** What each kind of story must be given. */
export const STORY_CHECKS = {
  [TASK_TYPES.AI_STORY_WEDDING]: [of('wedding', coupleFilm)],
  [TASK_TYPES.AI_STORY_COUPLE]: [of('couple', coupleFilm)],
  [TASK_TYPES.AI_STORY_CHILDREN]: [of('children_education', narratedFilm)],
  [TASK_TYPES.AI_STORY_LIFE_COPY]: [of('life_copy', lifeCopy)],
  [TASK_TYPES.AI_STORY_HISTORY]: [of('history', slides)],
  [TASK_TYPES.AI_STORY_FOLK]: [of('folk', slides)],
  [TASK_TYPES.AI_STORY_IDIOM]: [of('idiom', film)],
};
