import { copyText } from '../../components/copyText';
import { showToast } from '../../core/toast';
import { useRouteParams } from '../../core/useRouteParams';
import { useVisit } from '../../core/useVisit';
import { AudioPlayer } from '../../media/AudioPlayer';
import { DownloadManager } from '../../transfer/DownloadManager';
import { GivenText } from './GivenText';
import { ResultCard } from './ResultCard';
import { TextResult, TextResultPage } from './TextResult';

const FAILURE_MS = 5000;

/** 智能配音: the sound of a text that was read aloud. */
export function AiDubPage() {
  const { taskId } = useRouteParams<'taskId'>();
  const visit = useVisit();

  async function save(link: string) {
    const signal = visit.current;
    showToast('音频下载中...');
    const path = await DownloadManager.downloadFile(link).catch((error) => {
      console.warn('The sound was not saved', error);
      return '';
    });
    if (signal?.aborted) return;
    if (path) await copyText(path, `保存音频到文件成功\n可以根据以下路径查找文件\n${path}`);
    else showToast('没有可复制的内容', { duration: FAILURE_MS });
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
          action={{ text: '导出音频', onPress: () => save(link) }}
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
