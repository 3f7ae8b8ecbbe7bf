import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { isAddress, refuseUnless } from '../forms.ts';
import { followLink } from '../shareLinks.ts';
import type { Task } from '../world.ts';
import { TaskStatus } from './taskRun.ts';

type Request = Call['body'];

/** What is said in a shared video, in an uploaded one and in a recording. */
const SPEECHES = [
  '巷口那家面馆开了二十年，老板娘每天四点起来熬汤。有人问她累不累，她说，你们下班能吃上一碗热的，我就不累。后来我去过很多城市，再没喝到过那样的汤。',
  '这场雨下了整整三天。她说过，雨停了就回来。我把伞放在门口，把灯留着。第四天早上天晴了，巷子里有人喊我的名字，我光着脚就跑了出去。',
  '大家好，今天教你三个拍照的小技巧。第一，让光从侧面来。第二，把人放在画面的三分之一处。第三，按下快门之前，先让对方笑出来。学会了记得点个关注。',
];

/** How a rewritten copy begins, by the number of its style. */
const OPENINGS: { [style: string]: string | undefined } = {
  1: '跟你说个事儿。',
  2: '你绝对猜不到后来发生了什么。',
  3: '长话短说。',
  4: '看到最后，你可能会红了眼眶。',
};

async function checkExtraction({ resource_type, resource_urls }: Request) {
  refuseUnless(Array.isArray(resource_urls) && resource_urls.length === 1, '缺少要提取的内容');
  if (resource_type === 1) await followLink(resource_urls[0]);
  else refuseUnless(isAddress(resource_urls[0]), '文件地址无效，请重新上传');
}

function checkRewriting({ novel_options = {} }: Request) {
  refuseUnless(novel_options.text?.trim(), '请先输入文案内容');
  refuseUnless(novel_options.live_commentary_type, '请选择改写风格');
}

export const COPYWRITING_CHECKS = {
  [TASK_TYPES.COPYWRITING_EXTRACT]: [checkExtraction],
  [TASK_TYPES.COPYWRITING_REWRITE]: [checkRewriting],
};

/** A word in what is sent lets a task fail for that reason, or end with nothing. */
export function writeUnlessTold(asked: unknown, reason: string, make: () => Record<string, unknown>) {
  const words = JSON.stringify(asked);
  if (words.includes('一片空白')) return {};
  if (!words.includes('生成失败')) return make();
  return {
    task_status: TaskStatus.failed,
    task_status_reason: reason,
    task_error: { code: 'E3001', message: reason },
  };
}

const write = (asked: unknown, text: string) =>
  writeUnlessTold(asked, '没有听清内容，请换一段再试', () => ({ text_list: [text] }));

export const COPYWRITING_RESULTS = {
  [TASK_TYPES.COPYWRITING_EXTRACT]: (_call: Call, { request }: Task) =>
    write(request.resource_urls, SPEECHES[Number(request.resource_type) - 1] ?? ''),
  [TASK_TYPES.COPYWRITING_REWRITE](_call: Call, { request }: Task) {
    const { text, live_commentary_type } = request.novel_options as Record<string, string>;
    return write(text, `${OPENINGS[live_commentary_type ?? ''] ?? ''}${text}`);
  },
};
