import { films } from '../../art/samples/films.mjs';
import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { hasTrigger } from '../demoTriggers.ts';
import { assertValid, isAddress } from '../forms.ts';
import { findSample, sample } from '../samples.ts';
import { followLink } from '../shareLinks.ts';
import type { Task } from '../world.ts';
import { TaskStatus } from './taskRun.ts';

type Request = Call['body'];

/** What is said in a shared video. */
const SHARED =
  '巷口那家面馆开了二十年，老板娘每天四点起来熬汤。有人问她累不累，她说，你们下班能吃上一碗热的，我就不累。后来我去过很多城市，再没喝到过那样的汤。';
/** This service is deaf. */
const UNHEARD = '这是一段示例文案。本地服务听不懂录音和视频，连接正式服务后，这里就是其中说的每一句话。';

/** What is said in a recording or a video. The album's films are known by heart. */
function listen(call: Call, address: unknown): string[] {
  const file = findSample(call, String(address));
  const film = films.find((known) => known.file === file);
  return film ? film.lines.map(({ text }) => text) : [UNHEARD];
}

/** How a rewritten copy begins, by the number of its style. */
const OPENINGS: { [style: string]: string | undefined } = {
  1: '跟你说个事儿。',
  2: '你绝对猜不到后来发生了什么。',
  3: '长话短说。',
  4: '看到最后，你可能会红了眼眶。',
};

function checkExtraction({ resource_type, resource_urls }: Request) {
  assertValid(Array.isArray(resource_urls) && resource_urls.length === 1, '缺少要提取的内容');
  if (resource_type === 1) followLink(resource_urls[0]);
  else assertValid(isAddress(resource_urls[0]), '文件地址无效，请重新上传');
}

function checkRewriting({ novel_options = {} }: Request) {
  assertValid(novel_options.text?.trim(), '请先输入文案内容');
  assertValid(novel_options.live_commentary_type, '请选择改写风格');
}

export const COPYWRITING_CHECKS = {
  [TASK_TYPES.COPYWRITING_EXTRACT]: [checkExtraction],
  [TASK_TYPES.COPYWRITING_REWRITE]: [checkRewriting],
};

const fail = (reason: string) => ({
  task_status: TaskStatus.failed,
  task_status_reason: reason,
  task_error: { code: 'E3001', message: reason },
});

/** A cue in what is sent lets a task fail for that reason. */
export const writeUnlessTold = (asked: unknown, reason: string, make: () => Record<string, unknown>) =>
  hasTrigger(asked, '生成失败') ? fail(reason) : make();

const SILENT = '没有听清内容，请换一段再试';
const write = (asked: unknown, lines: string[]) =>
  writeUnlessTold(asked, SILENT, () => (lines.length ? { text_list: lines } : fail(SILENT)));

export const COPYWRITING_RESULTS = {
  [TASK_TYPES.TEXT_EXTRACTION](call: Call, { request }: Task) {
    const [video] = Array.isArray(request.video_urls) ? request.video_urls : [];
    const film = findSample(call, String(video));
    return { ...write(video, listen(call, video)), cover_list: film ? [sample(call, `${film}.jpg`)] : [] };
  },
  [TASK_TYPES.COPYWRITING_EXTRACT](call: Call, { request }: Task) {
    const [source] = request.resource_urls as string[];
    const lines = request.resource_type === 1 ? [SHARED] : listen(call, source);
    return write(source, lines.length ? [lines.join('。').replace(/。?$/, '。')] : []);
  },
  [TASK_TYPES.COPYWRITING_REWRITE](_call: Call, { request }: Task) {
    const { text, live_commentary_type } = request.novel_options as Record<string, string>;
    return write(text, [`${OPENINGS[live_commentary_type ?? ''] ?? ''}${text}`]);
  },
};
