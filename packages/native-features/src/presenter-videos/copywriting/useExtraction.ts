import { abortable } from 'platform/src/files/abortable';
import { useState } from 'react';
import { openPage, router } from '../../core/navigation/openPage';
import { showToast } from '../../core/toast';
import { TASK_TYPES } from '../../core/tools';
import { isWebUrl } from '../../core/utils/urls';
import { toCreationError } from '../../creation/creationResult';
import { useCachedUpload } from '../../transfer/useCachedUpload';
import { useSpeechRecorder } from '../../voices/useSpeechRecorder';
import { COPYWRITING_FLOW_FROM, isBelow } from '../copywritingPages';
import { useVideoGenStore } from '../useVideoGenStore';
import { useTextTask } from './useTextTask';

/** Where a copy can come from. */
export const EXTRACT_TABS = [
  { id: 'link', name: '链接提取', resource_type: 1, emptyText: '请输入视频链接' },
  { id: 'video', name: '视频提取', resource_type: 2, emptyText: '请选择视频' },
  { id: 'audio', name: '录音提取', resource_type: 3, emptyText: '请录制音频' },
] as const;
type ExtractTab = (typeof EXTRACT_TABS)[number];

/** Seconds. */
const MAX_RECORDING = 120;

export type ExtractParams = { from?: string; tab?: string; linkValue?: string; resourceUrl?: string };

function getSource({ tab: wanted, linkValue, resourceUrl = '' }: ExtractParams): { tab: ExtractTab; input: string } {
  const tab = EXTRACT_TABS.find(({ id }) => id === wanted) ?? EXTRACT_TABS[0];
  if (linkValue || tab.id === 'link') return { tab: EXTRACT_TABS[0], input: linkValue ?? '' };
  // Links from other apps can open this page too. None of them may name a file of the phone.
  return { tab, input: isWebUrl(resourceUrl) ? resourceUrl : '' };
}

/** Turns what is said in a video or recording into a copy. */
export function useExtraction(params: ExtractParams) {
  const isForSetup = params.from === COPYWRITING_FLOW_FROM.VIDEO_GEN;
  const [{ tab, input }, setSource] = useState(() => getSource(params));
  const recorder = useSpeechRecorder({ maxDuration: MAX_RECORDING });
  const [isUploading, setUploading] = useState(false);
  const [text, setText] = useState('');
  const upload = useCachedUpload('default');
  const { write, isWaiting } = useTextTask({
    title: isUploading ? '正在上传文件...' : '正在提取文案...',
    onText: setText,
    nothingText: '未获取到提取结果',
    failureText: '提取失败，请重试',
  });
  const resource = recorder.speechUri ?? input;

  async function putOnline(signal: AbortSignal) {
    if (tab.id === 'link' || isWebUrl(resource)) return resource;
    setUploading(true);
    try {
      // After a wait that was left it goes on, for the next try.
      return await abortable(() => upload(resource), signal);
    } catch (error) {
      throw toCreationError(error, '文件上传失败，请重试');
    } finally {
      setUploading(false);
    }
  }

  return {
    tab,
    /** Each way starts empty. */
    open(id: ExtractTab['id']) {
      setSource(getSource({ tab: id }));
      setText('');
      recorder.resetRecording();
    },
    input,
    setInput: (next: string) => setSource({ tab, input: next }),
    recorder,
    text,
    isWaiting,
    hasResource() {
      const isThere = resource.trim() !== '';
      if (!isThere) showToast(tab.emptyText);
      return isThere;
    },
    extract() {
      setText('');
      write(async (signal) => {
        const request = { resource_type: tab.resource_type, resource_urls: [await putOnline(signal)] };
        const extra = isForSetup && { extra: JSON.stringify({ from: params.from, tab: tab.id, ...request }) };
        return { task_type: TASK_TYPES.COPYWRITING_EXTRACT, ...request, ...extra };
      });
    },
    use() {
      if (!text) return showToast('暂无文案内容');
      if (!isBelow('/(copywriting)/edit')) return openPage({ pathname: '/(copywriting)/edit', params: { text } });
      useVideoGenStore.getState().setPendingExtractText(text.trim());
      router.back();
    },
    isForSetup,
  };
}
