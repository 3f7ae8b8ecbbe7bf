import type { ComponentProps } from 'react';
import { copyText } from '../../components/copyText';
import { getAiTextRewriteConfig } from '../../components/pageConfig';
import { replaceTopPage } from '../../core/navigation/openPage';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { TASK_TYPES } from '../../core/tools';
import { CollapsibleText } from './CollapsibleText';
import { OriginalText } from './OriginalText';
import { ResultCard } from './ResultCard';
import { TextResult, TextResultPage } from './TextResult';

const TITLE = '文案改写';

export const AiTextRewritePage = () => <RewritingResult title={TITLE} />;

export function VideoClipAiTextRewritePage() {
  const { renderHeader, pageBackgroundSource, showTaskId } = getAiTextRewriteConfig();
  return <RewritingResult header={renderHeader(TITLE)} source={pageBackgroundSource} showsTaskId={showTaskId} />;
}

type RewritingResultProps = Omit<ComponentProps<typeof TextResultPage<string>>, 'taskId' | 'getResult' | 'children'> & {
  showsTaskId?: boolean;
};

/** The rewritten text, above the original one. */
function RewritingResult({ showsTaskId = true, ...page }: RewritingResultProps) {
  const { taskId } = useRouteParams<'taskId'>();
  return (
    <TextResultPage {...page} taskId={taskId} getResult={({ text_list }) => text_list?.find(Boolean)}>
      {(text, task) => {
        const copyAction = { text: '立即复制', onPress: () => copyText(text) };
        const dubAction = {
          text: '生成音频',
          onPress: () =>
            replaceTopPage({
              pathname: '/(videoClip)/ai-dub-pre',
              params: { clipType: TASK_TYPES.DUBBING, texts: text },
            }),
        };
        // This text is for a presenter video, which creates its own audio.
        const actions =
          task.task_type === TASK_TYPES.COPYWRITING_REWRITE
            ? { primaryAction: copyAction }
            : { primaryAction: dubAction, secondaryAction: copyAction };
        return (
          <TextResult taskId={showsTaskId ? taskId : undefined} {...actions}>
            <ResultCard isAiGenerated title="新解说文案">
              <CollapsibleText text={text} />
            </ResultCard>
            <OriginalText task={task} />
          </TextResult>
        );
      }}
    </TextResultPage>
  );
}
