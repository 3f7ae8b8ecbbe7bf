import { abortable } from 'platform/src/files/abortable';
import { useState } from 'react';
import { openPage, router } from '../../core/navigation/openPage';
import { showToast } from '../../core/toast';
import { TASK_TYPES } from '../../core/tools';
import { isWebUrl } from '../../core/utils/urls';
import { toCreationError } from '../../creation/creationResult';
import { useCachedUpload } from '../../transfer/useCachedUpload';
import { useSpeechRecorder } from '../../voices/useSpeechRecorder';
import { COPYWRITING_FLOW_FROM, isPreviousPage } from '../copywritingPages';
import { useVideoGenStore } from '../useVideoGenStore';
import { useTextTask } from './useTextTask';

export const EXTRACT_TABS = [
  { id: 'link', name: '链接提取', resource_type: 1, emptyText: '请输入视频链接' },
  { id: 'video', name: '视频提取', resource_type: 2, emptyText: '请选择视频' },
  { id: 'audio', name: '录音提取', resource_type: 3, emptyText: '请录制音频' },
] as const;
type ExtractTab = (typeof EXTRACT_TABS)[number];

const MAX_RECORDING_SECONDS = 120;

export type ExtractParams = { from?: string; tab?: string; linkValue?: string; resourceUrl?: string };

function getSource({ tab: tabId, linkValue, resourceUrl = '' }: ExtractParams): { tab: ExtractTab; input: string } {
  const tab = EXTRACT_TABS.find(({ id }) => id === tabId) ?? EXTRACT_TABS[0];
  if (linkValue || tab.id === 'link') return { tab: EXTRACT_TABS[0], input: linkValue ?? '' };
  // Links from other apps can open this page too. They must not upload a file of the phone.
  return { tab, input: isWebUrl(resourceUrl) ? resourceUrl : '' };
}

/** Extracts the text of a video or recording. */
export function useExtraction(params: ExtractParams) {
  const isForVideoForm = params.from === COPYWRITING_FLOW_FROM.VIDEO_GEN;
  const [{ tab, input }, setSource] = useState(() => getSource(params));
  const recorder = useSpeechRecorder({ maxDuration: MAX_RECORDING_SECONDS });
  const [isUploading, setUploading] = useState(false);
  const [text, setText] = useState('');
  const upload = useCachedUpload('default');
  const { createText, isWaiting } = useTextTask({
    busyText: isUploading ? '正在上传文件...' : '正在提取文案...',
    onText: setText,
    noResultText: '未获取到提取结果',
    failureText: '提取失败，请重试',
  });
  const resource = recorder.speechUri ?? input;

  async function uploadResource(signal: AbortSignal) {
    if (tab.id === 'link' || isWebUrl(resource)) return resource;
    setUploading(true);
    try {
      // A cancel ends only the wait. The upload continues, for the next attempt.
      return await abortable(() => upload(resource), signal);
    } catch (error) {
      throw toCreationError(error, '文件上传失败，请重试');
    } finally {
      setUploading(false);
    }
  }

  return {
    tab,
    /** Clears the previous input and result. */
    selectTab(id: ExtractTab['id']) {
      setSource(getSource({ tab: id }));
      setText('');
      recorder.resetRecording();
    },
    input,
    setInput: (next: string) => setSource({ tab, input: next }),
    recorder,
    text,
    isWaiting,
    /** Shows a toast if there is nothing to extract from. */
    checkResource() {
      const hasResource = resource.trim() !== '';
      if (!hasResource) showToast(tab.emptyText);
      return hasResource;
    },
    extract() {
      setText('');
      createText(async (signal) => {
        const request = { resource_type: tab.resource_type, resource_urls: [await uploadResource(signal)] };
        const extra = isForVideoForm && { extra: JSON.stringify({ from: params.from, tab: tab.id, ...request }) };
        return { task_type: TASK_TYPES.COPYWRITING_EXTRACT, ...request, ...extra };
      });
    },
    /** Returns the text to the edit page, or opens that page. */
    editText() {
      if (!text) return showToast('暂无文案内容');
      if (!isPreviousPage('/(copywriting)/edit'))
        return openPage({ pathname: '/(copywriting)/edit', params: { text } });
      useVideoGenStore.getState().setPendingExtractText(text.trim());
      router.back();
    },
    isForVideoForm,
  };
}
