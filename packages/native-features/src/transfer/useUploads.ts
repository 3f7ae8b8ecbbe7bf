import { useState } from 'react';
import { UploadError } from './uploadError';

export type UploadWatch = { signal: AbortSignal; onPercent: (percent: number) => void };
type Upload<Given extends unknown[], Result> = (watch: UploadWatch, ...given: Given) => Promise<Result>;

type View = { setProgress: (percent: number) => void; setError: (error: UploadError | null) => void };

function createUploads<Given extends unknown[], Result>(
  upload: Upload<Given, Result>,
  { setProgress, setError }: View,
) {
  const running = new Set<AbortController>();
  let last: { run: AbortController; given: Given } | undefined;

  async function start(...given: Given) {
    const run = new AbortController();
    running.add(run);
    last = { run, given };
    setProgress(0);
    setError(null);
    try {
      const onPercent = (percent: number) => last?.run === run && setProgress(percent);
      return await upload({ signal: run.signal, onPercent }, ...given);
    } catch (error) {
      const failure = toUploadError(error, run.signal);
      setError(failure);
      throw failure;
    } finally {
      running.delete(run);
    }
  }

  return {
    start,
    retryUpload: async () => last && start(...last.given),
    clearError: () => setError(null),
    cancelUpload() {
      for (const run of running) run.abort();
    },
  };
}

function toUploadError(error: unknown, signal: AbortSignal) {
  if (signal.aborted) return new UploadError('上传已取消', 'CANCELLED');
  return error instanceof UploadError ? error : new UploadError('文件上传失败，请稍后再试');
}

/** The uploads of one screen: how far the last one is, why it failed, and how they are repeated and stopped. */
export function useUploads<Given extends unknown[], Result>(upload: Upload<Given, Result>) {
  const [uploadProgress, setProgress] = useState(0);
  const [uploadError, setError] = useState<UploadError | null>(null);
  const [uploads] = useState(() => createUploads(upload, { setProgress, setError }));
  return { ...uploads, uploadProgress, uploadError };
}
