import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { assertValid } from '../forms.ts';

type Request = Call['body'];

const checkText = (text: unknown) =>
  assertValid(typeof text === 'string' && text.trim() && text.length <= 3000, '请输入3000字以内的文案');
const checkName = (name: unknown) =>
  assertValid(typeof name === 'string' && name.trim() && name.length <= 30, '请输入30字以内的剧名');

function checkRewriting({ parameters }: Request) {
  assertValid(typeof parameters === 'string', '改写参数格式不正确');
  const { text, style } = JSON.parse(parameters);
  checkText(text);
  assertValid(style === null || style > 0, '请选择解说风格');
}

function checkDubbing({ title, voice_options }: Request) {
  checkText(title);
  assertValid(voice_options?.speed >= 1 && voice_options.speed <= 1.4, '语速需在1到1.4之间');
}

export const TEXT_TOOL_CHECKS = {
  [TASK_TYPES.DUBBING]: [checkDubbing],
  [TASK_TYPES.REWRITING]: [checkRewriting],
  [TASK_TYPES.TITLES]: [({ title }: Request) => checkName(title)],
  [TASK_TYPES.NARRATION_COPYWRITING]: [({ video_options }: Request) => checkName(video_options?.name)],
  [TASK_TYPES.NOVEL_REWRITING]: [({ novel_options }: Request) => checkText(novel_options?.text)],
};
