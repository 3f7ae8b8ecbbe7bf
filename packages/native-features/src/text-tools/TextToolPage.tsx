import { useInitialParams } from '../account/useInitialParams';
import { useRouteParams } from '../core/navigation/useRouteParams';
import type { TextTool } from './TextForm';
import { DUBBING, NARRATION, NOVEL_REWRITING, REWRITING, TITLES } from './textTools';

const TOOLS = [NOVEL_REWRITING, REWRITING, DUBBING, NARRATION, TITLES];

export const AiTextRewritePrePage = () => <TextToolPage usual={NOVEL_REWRITING} />;
export const VideoClipAiTextRewritePrePage = () => <TextToolPage usual={REWRITING} />;
export const AiDubPrePage = () => <TextToolPage usual={DUBBING} />;
export const AiNarrateRewritePrePage = () => <TextToolPage usual={NARRATION} />;
export const AiTitlePrePage = () => <TextToolPage usual={TITLES} />;

/** 文案改写, 智能配音, 解说文案 and 智能标题: the text is given here. */
function TextToolPage({ usual }: { usual: TextTool }) {
  const { clipType } = useRouteParams<'clipType'>();
  const tool = TOOLS.find(({ taskType }) => taskType === Number(clipType)) ?? usual;
  const { start, key } = useInitialParams<'texts'>();
  return <tool.Panel key={key} tool={tool} start={start.texts ?? ''} />;
}
