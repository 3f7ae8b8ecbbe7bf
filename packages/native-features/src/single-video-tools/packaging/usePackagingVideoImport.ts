import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useLoadingCard } from '../../components/loading/loadingCard';
import { showError } from '../../core/requests/errors';
import { importLinkedVideo, type PackagingVideoImportResult } from '../importLinkedVideo';

type LinkImport = 'idle' | 'busy' | 'failed';

/** Brings in the video behind a share link, one at a time. It ends when the user turns to another page. */
export function usePackagingVideoImport(onReady: (video: PackagingVideoImportResult) => void) {
  const [status, setStatus] = useState<LinkImport>('idle');
  const current = useRef<AbortController>(null);
  const isFocused = useIsFocused();

  function end(next: LinkImport) {
    current.current?.abort();
    current.current = null;
    setStatus(next);
  }
  const cancel = () => end('idle');
  useLoadingCard(status === 'busy', '正在解析视频', { onCancel: cancel });
  const leave = useEffectEvent(cancel);
  useEffect(() => (isFocused ? () => leave() : undefined), [isFocused]);

  async function extract(shareText: string) {
    if (current.current) return;
    const attempt = new AbortController();
    current.current = attempt;
    setStatus('busy');
    try {
      const video = await importLinkedVideo(shareText, attempt.signal);
      if (attempt.signal.aborted) return;
      end('idle');
      onReady(video);
    } catch (reason) {
      if (attempt.signal.aborted) return;
      end('failed');
      showError(reason, '暂时无法提取\n请检查链接后重试');
    }
  }

  return { status, extract, cancel };
}
