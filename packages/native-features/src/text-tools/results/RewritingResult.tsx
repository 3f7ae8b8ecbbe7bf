import type { ComponentProps } from 'react';
import { copyText } from '../../components/copyText';
import { getAiTextRewriteConfig } from '../../components/pageConfig';
import { replaceTopPage } from '../../core/navigation/openPage';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { TASK_TYPES } from '../../core/tools';
import { FoldedText } from './FoldedText';
import { GivenText } from './GivenText';
import { ResultCard } from './ResultCard';
import { TextResult, TextResultPage } from './TextResult';

const TITLE = '文案改写';

export const AiTextRewritePage = () => <RewritingResult title={TITLE} />;

export function VideoClipAiTextRewritePage() {
  const { renderHeader, pageBackgroundSource, showTaskId } = getAiTextRewriteConfig();
  return <RewritingResult header={renderHeader(TITLE)} source={pageBackgroundSource} showsTaskId={showTaskId} />;
}

type RewritingResultProps = Omit<ComponentProps<typeof TextResultPage<string>>, 'taskId' | 'getMade' | 'children'> & {
  showsTaskId?: boolean;
};

/** The new copy, above the one that the user gave. */
function RewritingResult({ showsTaskId = true, ...page }: RewritingResultProps) {
  const { taskId } = useRouteParams<'taskId'>();
  return (
    <TextResultPage {...page} taskId={taskId} getMade={({ text_list }) => text_list?.find(Boolean)}>
      {(made, task) => {
        const copy = { text: '立即复制', onPress: () => copyText(made) };
        const speak = {
          text: '生成音频',
          onPress: () =>
            replaceTopPage({
              pathname: '/(videoClip)/ai-dub-pre',
              params: { clipType: TASK_TYPES.DUBBING, texts: made },
            }),
        };
        // This copy was made for a video that speaks it already.
        const actions =
          task.task_type === TASK_TYPES.COPYWRITING_REWRITE ? { action: copy } : { action: speak, otherAction: copy };
        return (
          <TextResult taskId={showsTaskId ? taskId : undefined} {...actions}>
            <ResultCard isMade title="新解说文案">
              <FoldedText text={made} />
            </ResultCard>
            <GivenText task={task} />
          </TextResult>
        );
      }}
    </TextResultPage>
  );
}
