import { albumVideos } from '../../art/samples/albumVideos.mjs';
import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import type { Task } from '../database.ts';
import { hasTrigger } from '../demoTriggers.ts';
import { assertValid, isUrl } from '../forms.ts';
import { findSampleFile, getSampleUrl } from '../samples.ts';
import { readSharedUrl } from '../shareLinks.ts';
import { TaskStatus } from './taskProgress.ts';

type Request = Call['body'];

/** Spoken text of all videos behind share links. */
const LINKED_VIDEO_SPEECH =
  '巷口那家面馆开了二十年，老板娘每天四点起来熬汤。有人问她累不累，她说，你们下班能吃上一碗热的，我就不累。后来我去过很多城市，再没喝到过那样的汤。';
/** The local service has no speech recognition. */
const UNKNOWN_SPEECH = '这是一段示例文案。本地服务听不懂录音和视频，连接正式服务后，这里就是其中说的每一句话。';

/** Returns what is said in an audio or video file. Knows only the lines of the album's videos. */
function getSpokenLines(call: Call, url: unknown): string[] {
  const file = findSampleFile(call, String(url));
  const video = albumVideos.find((item) => item.file === file);
  return video ? video.lines.map(({ text }) => text) : [UNKNOWN_SPEECH];
}

/** First sentence of rewritten copywriting, by style number. */
const OPENINGS: { [style: string]: string | undefined } = {
  1: '跟你说个事儿。',
  2: '你绝对猜不到后来发生了什么。',
  3: '长话短说。',
  4: '看到最后，你可能会红了眼眶。',
};

function checkExtraction({ resource_type, resource_urls }: Request) {
  assertValid(Array.isArray(resource_urls) && resource_urls.length === 1, '缺少要提取的内容');
  if (resource_type === 1) readSharedUrl(resource_urls[0]);
  else assertValid(isUrl(resource_urls[0]), '文件地址无效，请重新上传');
}

function checkRewriting({ novel_options = {} }: Request) {
  assertValid(novel_options.text?.trim(), '请先输入文案内容');
  assertValid(novel_options.live_commentary_type, '请选择改写风格');
}

export const COPYWRITING_CHECKS = {
  [TASK_TYPES.COPYWRITING_EXTRACT]: [checkExtraction],
  [TASK_TYPES.COPYWRITING_REWRITE]: [checkRewriting],
};

const createFailure = (reason: string) => ({
  task_status: TaskStatus.failed,
  task_status_reason: reason,
  task_error: { code: 'E3001', message: reason },
});

/** Returns a failure instead of the result if the request contains the trigger 生成失败. */
export const failOnTrigger = (request: unknown, reason: string, createResult: () => Record<string, unknown>) =>
  hasTrigger(request, '生成失败') ? createFailure(reason) : createResult();

const NO_SPEECH = '没有听清内容，请换一段再试';
const createTextResult = (request: unknown, lines: string[]) =>
  failOnTrigger(request, NO_SPEECH, () => (lines.length ? { text_list: lines } : createFailure(NO_SPEECH)));

export const COPYWRITING_RESULTS = {
  [TASK_TYPES.TEXT_EXTRACTION](call: Call, { request }: Task) {
    const [videoUrl] = Array.isArray(request.video_urls) ? request.video_urls : [];
    const sampleFile = findSampleFile(call, String(videoUrl));
    return {
      ...createTextResult(videoUrl, getSpokenLines(call, videoUrl)),
      cover_list: sampleFile ? [getSampleUrl(call, `${sampleFile}.jpg`)] : [],
    };
  },
  [TASK_TYPES.COPYWRITING_EXTRACT](call: Call, { request }: Task) {
    const [source] = request.resource_urls as string[];
    const lines = request.resource_type === 1 ? [LINKED_VIDEO_SPEECH] : getSpokenLines(call, source);
    return createTextResult(source, lines.length ? [lines.join('。').replace(/。?$/, '。')] : []);
  },
  [TASK_TYPES.COPYWRITING_REWRITE](_call: Call, { request }: Task) {
    const { text, live_commentary_type } = request.novel_options as Record<string, string>;
    return createTextResult(text, [`${OPENINGS[live_commentary_type ?? ''] ?? ''}${text}`]);
  },
};
