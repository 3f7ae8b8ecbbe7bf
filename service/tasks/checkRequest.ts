import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { hasTrigger } from '../demoTriggers.ts';
import { checkDigitalHuman } from '../endpoints/digitalHumans.ts';
import { httpError } from '../failures.ts';
import { assertValid, isAddress } from '../forms.ts';
import { checkPackaging } from '../packaging.ts';
import { followLink } from '../shareLinks.ts';
import { NOVEL_CHECKS } from './checkNovel.ts';
import { PRESENTER_CHECKS } from './checkPresenterVideo.ts';
import { PRODUCT_VIDEO_CHECKS } from './checkProductVideo.ts';
import { SHORT_DRAMA_CHECKS } from './checkShortDrama.ts';
import { STORY_CHECKS } from './checkStoryRequest.ts';
import { TEXT_TOOL_CHECKS } from './checkTextTool.ts';
import { COPYWRITING_CHECKS } from './copywriting.ts';

type Request = Call['body'];
type Check = (request: Request) => void;

const MIN_EPISODES = 2;
const MAX_EPISODES = 10;
const OVERSEAS_MATERIAL = 2;

const isFilled = (list: unknown): list is unknown[] => Array.isArray(list) && list.length > 0;

function videos({ video_urls }: Request) {
  assertValid(isFilled(video_urls), '请先上传视频');
  assertValid(video_urls.every(isAddress), '视频地址无效，请重新上传');
}

const OPTIONS = {
  bg_sound_options: '背景音乐',
  voice_options: '配音',
  video_options: '视频设置',
  declaration_options: '声明文案',
  narration_options: '旁白设置',
  abroad_options: '语言',
};

/** The option records that a tool can't do without. */
const options =
  (...names: (keyof typeof OPTIONS)[]): Check =>
  (request) => {
    for (const name of names) assertValid(request[name], `缺少创作参数：${OPTIONS[name]}`);
  };

/** Links from other platforms than the two big ones are only tried when the user wants it. */
function link({ video_share_urls, user_confirm }: Request) {
  assertValid(isFilled(video_share_urls), '请粘贴链接');
  const [shared] = video_share_urls;
  followLink(shared);
  if (hasTrigger(shared, '其他平台') && user_confirm !== true)
    throw httpError(400, '您提交的是非抖音或快手平台的视频链接，可能无法正常提取');
}

/** The workbench's material was uploaded, or lies at the service already. */
function episodes(request: Request) {
  const { task_type, selected_episode } = request.cloud_material_options ?? {};
  const chosen = request.cloud_material_options ? selected_episode : request.video_urls;
  const count = Array.isArray(chosen) ? chosen.length : 0;
  assertValid(count >= MIN_EPISODES && count <= MAX_EPISODES, `请选择 ${MIN_EPISODES} 到 ${MAX_EPISODES} 集`);
  if (!request.cloud_material_options) return videos(request);
  const minSize = task_type === OVERSEAS_MATERIAL ? 0 : 1;
  const isSized = chosen.every((episode: Request) => Number.isInteger(episode?.size) && episode.size >= minSize);
  assertValid(isSized, '剧集文件大小无效，请重新获取剧集');
}

function watermark({ watermark_options }: Request) {
  assertValid(watermark_options?.watermark_text?.trim(), '请填写水印文字');
}

const workbench = [episodes, options('bg_sound_options', 'declaration_options', 'video_options'), checkPackaging];

/** What a tool must be given. Others take what comes. */
const CHECKS: { [taskType: number]: Check[] | undefined } = {
  [TASK_TYPES.REMAKE]: [videos, options('bg_sound_options', 'voice_options', 'video_options'), checkPackaging],
  [TASK_TYPES.TEXT_EXTRACTION]: [videos],
  [TASK_TYPES.SUBTITLE_COVER]: [videos],
  [TASK_TYPES.PACKAGING]: [videos, checkPackaging],
  [TASK_TYPES.VIDEO_EXTRACTION]: [link],
  [TASK_TYPES.SUBTITLE_REMOVAL]: [videos],
  [TASK_TYPES.WATERMARK_REMOVAL]: [videos],
  [TASK_TYPES.HIGH_MIX]: workbench,
  [TASK_TYPES.WATERMARK]: [videos, watermark, options('video_options')],
  [TASK_TYPES.MOVING_WATERMARK_REMOVAL]: [videos],
  [TASK_TYPES.ORIGINAL_NARRATION]: workbench,
  [TASK_TYPES.NARRATION]: [videos, options('narration_options')],
  [TASK_TYPES.OVERSEAS_HIGH_MIX]: workbench,
  [TASK_TYPES.OVERSEAS_NARRATION]: [videos, options('narration_options', 'abroad_options')],
  [TASK_TYPES.BATCH_ORIGINAL]: [videos],
  ...COPYWRITING_CHECKS,
  ...PRESENTER_CHECKS,
  ...NOVEL_CHECKS,
  ...PRODUCT_VIDEO_CHECKS,
  ...SHORT_DRAMA_CHECKS,
  ...STORY_CHECKS,
  ...TEXT_TOOL_CHECKS,
  [TASK_TYPES.DIGITAL_HUMAN_CREATE]: [checkDigitalHuman],
};

/** Refuses a task that could not be made, and says why. */
export function checkRequest(request: Request) {
  for (const check of CHECKS[request.task_type] ?? []) check(request);
}
