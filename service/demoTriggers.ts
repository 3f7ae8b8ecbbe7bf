/** Trigger → what the service does if a request contains it. The page /desk lists them. */
const EFFECTS = {
  敏感词: '内容检查不通过',
  生成失败: '文案、标题和创意描述写不出来',
  没有结尾: '创意描述写到一半就断开',
  写得很长: '创意描述写得特别长',
  提取失败: 'AI漫画第一次提取不到角色',
  首图失败: 'AI漫画第一次画不出首图',
  图片失败: 'AI漫画第一次画不出第二张图',
  链接失效: '跟在链接后面：链接已经失效',
  其他平台: '跟在链接后面：链接来自不常见的平台',
};
type TriggerName = keyof typeof EFFECTS;

const formatTrigger = (name: string) => `【演示：${name}】`;
/** The text that the user enters. The brackets prevent accidental matches. */
export const trigger: (name: TriggerName) => string = formatTrigger;

export const listTriggers = () =>
  Object.entries(EFFECTS).map(([name, effect]) => ({ text: formatTrigger(name), effect }));

/** `content` is a text or a whole request body. */
export const hasTrigger = (content: unknown, name: TriggerName) =>
  (JSON.stringify(content) ?? '').includes(trigger(name));
