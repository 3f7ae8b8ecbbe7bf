import { useVisitor } from '../account/useVisitor';
import { useRouteParams } from '../core/useRouteParams';
import type { TextTool } from './TextForm';
import { DUBBING, NARRATION, NOVEL_REWRITING, REWRITING, TITLES } from './textTools';

const TOOLS = [NOVEL_REWRITING, REWRITING, DUBBING, NARRATION, TITLES];

export const AiTextRewritePrePage = () => <TextToolPage usual={NOVEL_REWRITING} />;
export const VideoClipAiTextRewritePrePage = () => <TextToolPage usual={REWRITING} />;
export const AiDubPrePage = () => <TextToolPage usual={DUBBING} />;
export const AiNarrateRewritePrePage = () => <TextToolPage usual={NARRATION} />;
export const AiTitlePrePage = () => <TextToolPage usual={TITLES} />;

/**
 * 文案改写, 智能配音, 解说文案 and 智能标题: the text is given here. Another text starts a new form, and another user
 * an empty one.
 */
function TextToolPage({ usual }: { usual: TextTool }) {
  const { clipType, texts = '' } = useRouteParams<'clipType' | 'texts'>();
  const tool = TOOLS.find(({ taskType }) => taskType === Number(clipType)) ?? usual;
  const visitor = useVisitor();
  const start = visitor === 0 ? texts : '';
  return <tool.Panel key={JSON.stringify([tool.taskType, visitor, start])} tool={tool} start={start} />;
}
