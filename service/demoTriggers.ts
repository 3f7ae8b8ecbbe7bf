/** What a cue makes go another way. The desk lists them for whoever wants to see how the app takes it. */
const CUES = {
  敏感词: '内容检查不通过',
  生成失败: '文案、标题和创意描述写不出来',
  没有结尾: '创意描述写到一半就断开',
  写得很长: '创意描述写得特别长',
  提取失败: 'AI漫画第一次提取不到角色',
  首图失败: 'AI漫画第一次画不出首图',
  链接失效: '跟在链接后面：链接已经失效',
  其他平台: '跟在链接后面：链接来自不常见的平台',
};
type Cue = keyof typeof CUES;

const mark = (name: string) => `【演示：${name}】`;
/** Stands anywhere in what a creator writes. Its brackets keep it from standing there by chance. */
export const trigger: (name: Cue) => string = mark;

export const listTriggers = () => Object.entries(CUES).map(([name, effect]) => ({ text: mark(name), effect }));

/** Whether a text, or one of all that was sent, holds the cue. */
export const hasTrigger = (sent: unknown, name: Cue) => (JSON.stringify(sent) ?? '').includes(trigger(name));
