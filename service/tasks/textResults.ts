import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import type { Task } from '../database.ts';
import { getSampleUrl } from '../samples.ts';
import { failOnTrigger } from './copywriting.ts';

type Options = Record<string, unknown>;

/** First sentence of a rewritten text, by style number, counted from 1. Novels use the first one. */
const OPENINGS = [
  '故事，要从那一天说起。',
  '朋友们，接下来这一段，你可千万别眨眼。',
  '有些话，她到最后也没能说出口。',
  '哈哈，你猜后来怎么着？',
  '泡一杯茶，听我慢慢讲。',
];
const rewrite = (text: unknown, style: unknown = 1) => ({
  text_list: [`${OPENINGS[Number(style) - 1] ?? OPENINGS[0]}\n${text}`],
});

const NARRATIONS = {
  高燃版:
    '所有人都以为她输定了。三年前，她被赶出家门；三年后，她站在最高的那层楼，看着他们一个个低下头。好戏，才刚刚开始。',
  情感版: '这场雨，下了整整三天。他说过，雨停了就回来。她把灯留到天明，等来的却是一封没有署名的信。',
  悬念版: '门外站着的那个人，和她长得一模一样。她只问了一句话，全家人的脸色都变了。',
};

const TITLES = {
  悬念: ['最后一集的反转，没有人猜到', '她推开门的那一刻，全场安静了', '那封信里，到底写了什么？'],
  情感: ['看到她转身，我没忍住眼泪', '原来他一直都知道', '错过的三年，用一句话还清'],
  反转: ['所有人都小看了她', '真正的赢家，从没露过面', '前一秒求饶，后一秒全场起立'],
};

const RESULTS: { [taskType: number]: (call: Call, request: Task['request']) => Options } = {
  [TASK_TYPES.DUBBING](call, { voice_options }) {
    const { vid = 'BV437_streaming' } = (voice_options ?? {}) as Options;
    return { audio_list: [getSampleUrl(call, `tools/voices/${vid}.mp3`)] };
  },
  [TASK_TYPES.REWRITING](_call, { parameters }) {
    const { text, style } = JSON.parse(String(parameters));
    return rewrite(text, style ?? 1);
  },
  [TASK_TYPES.TITLES]: (_call, { title }) => ({
    title_suggestions: Object.entries(TITLES).map(([style_name, titles]) => ({
      style_name,
      suggest: titles.map((text) => `《${title}》${text}`),
    })),
  }),
  [TASK_TYPES.NARRATION_COPYWRITING]: (_call, { video_options }) => ({
    oral_list: Object.entries(NARRATIONS).map(([title, text]) => ({
      title,
      text: `今天说说《${(video_options as Options).name}》。${text}`,
    })),
  }),
  [TASK_TYPES.NOVEL_REWRITING]: (_call, { novel_options }) => rewrite((novel_options as Options).text),
};

export const TEXT_RESULTS = Object.fromEntries(
  Object.entries(RESULTS).map(([taskType, createResult]) => [
    taskType,
    (call: Call, { request }: Task) =>
      failOnTrigger(request, '这段内容写不出来，请换个说法', () => createResult(call, request)),
  ]),
);
