import { useInitialParams } from '../account/useInitialParams';
import { ChapterField } from '../components/ChapterField';
import { LoadFailed } from '../components/LoadFailed';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { ProgressStatus } from '../creation-settings/ProgressStatus';
import { ToolPage } from '../creation-settings/ToolPage';
import { ADAPTATION, CHAT, COMIC, FEEDING, type NovelTool, ROLLING } from './novelTools';
import { type NovelParams, useNovelForm } from './useNovelForm';

export function AiAnimePage() {
  const { clipType } = useRouteParams<'clipType'>();
  return <NovelToolPage tool={Number(clipType) === ADAPTATION.taskType ? ADAPTATION : COMIC} />;
}
export const FeedingVideoPage = () => <NovelToolPage tool={FEEDING} />;
export const AiChatPage = () => <NovelToolPage tool={CHAT} />;
export const AiRollPage = () => <NovelToolPage tool={ROLLING} />;

/** AI漫剪, AI漫改, 解压视频, 对话推文 and 滚动推文: create a video from a chapter of a novel. */
function NovelToolPage({ tool }: { tool: NovelTool }) {
  const { initialParams, key } = useInitialParams<keyof NovelParams>();
  return <NovelForm key={key} tool={tool} params={initialParams} />;
}

function NovelForm({ tool, params }: { tool: NovelTool; params: NovelParams }) {
  const form = useNovelForm(tool, params);
  const { rowProps, text, setText, limit, check, create } = form;
  return (
    <ToolPage
      title={tool.title}
      submitText={tool.submitText}
      taskType={tool.taskType}
      onBeforeSubmit={check}
      onHandleNext={create}
    >
      <ProgressStatus status={1} labels={tool.steps} />
      {form.hasNovelFailed ? (
        <LoadFailed isSection error={form.novelError} title="小说没有加载出来" onRetry={form.reloadNovel} />
      ) : null}
      <ChapterField text={text} limit={limit} onChange={setText} />
      <tool.Settings {...rowProps} />
    </ToolPage>
  );
}
