import { useInitialParams } from '../account/useInitialParams';
import { useRouteParams } from '../core/navigation/useRouteParams';
import type { TextTool } from './TextForm';
import { DUBBING, NARRATION, NOVEL_REWRITING, REWRITING, TITLES } from './textTools';

const TOOLS = [NOVEL_REWRITING, REWRITING, DUBBING, NARRATION, TITLES];

export const AiTextRewritePrePage = () => <TextToolPage defaultTool={NOVEL_REWRITING} />;
export const VideoClipAiTextRewritePrePage = () => <TextToolPage defaultTool={REWRITING} />;
export const AiDubPrePage = () => <TextToolPage defaultTool={DUBBING} />;
export const AiNarrateRewritePrePage = () => <TextToolPage defaultTool={NARRATION} />;
export const AiTitlePrePage = () => <TextToolPage defaultTool={TITLES} />;

/** The form of 文案改写, 智能配音, 解说文案 or 智能标题. */
function TextToolPage({ defaultTool }: { defaultTool: TextTool }) {
  const { clipType } = useRouteParams<'clipType'>();
  const tool = TOOLS.find(({ taskType }) => taskType === Number(clipType)) ?? defaultTool;
  const { initialParams, key } = useInitialParams<'texts'>();
  return <tool.Panel key={key} tool={tool} initialText={initialParams.texts ?? ''} />;
}
