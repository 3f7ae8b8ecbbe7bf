import { sharing } from 'platform/src/sharing/sharing';
import { copyText } from '../../components/copyText';
import { useAbortSignal } from '../../core/navigation/useAbortSignal';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { showToast } from '../../core/toast';
import { AudioPlayer } from '../../media/AudioPlayer';
import { DownloadManager } from '../../transfer/DownloadManager';
import { GivenText } from './GivenText';
import { ResultCard } from './ResultCard';
import { TextResult, TextResultPage } from './TextResult';

/** 智能配音: the sound of a text that was read aloud. */
export function AiDubPage() {
  const { taskId } = useRouteParams<'taskId'>();
  const visit = useAbortSignal();

  async function exportSound(link: string) {
    const signal = visit.current;
    showToast('音频下载中...');
    try {
      const path = await DownloadManager.downloadFile(link);
      if (!signal?.aborted) await sharing.shareFile(path);
    } catch (error) {
      console.warn('The sound was not exported', error);
      if (!signal?.aborted) showToast('音频导出失败，请重试');
    }
  }
  return (
    <TextResultPage
      title="智能配音"
      taskId={taskId}
      failureText="网络异常，请稍后再试"
      getMade={({ audio_list }) => audio_list?.find(Boolean)}
    >
      {(link, task) => (
        <TextResult
          taskId={taskId}
          action={{ text: '导出音频', onPress: () => exportSound(link) }}
          otherAction={{
            text: '复制链接',
            onPress: () => copyText(link, '音频链接复制成功\n复制链接后在浏览器打开\n可以保存音频到文件或者文稿'),
          }}
        >
          <GivenText task={task} />
          <ResultCard isMade title="已生成音频">
            <AudioPlayer audioUrl={link} />
          </ResultCard>
        </TextResult>
      )}
    </TextResultPage>
  );
}
