import { useState } from 'react';
import { isUploadAllowed } from './uploadAllowlist';
import { toMissingFileError, UploadError } from './uploadError';

export type UploadWatch = { signal: AbortSignal; onPercent: (percent: number) => void };
type Given = [uri: string, ...options: unknown[]];
type Upload<G extends Given, Result> = (watch: UploadWatch, ...given: G) => Promise<Result>;

type View = { setProgress: (percent: number) => void; setError: (error: UploadError | null) => void };

function checkFile(uri: string) {
  if (!uri) throw new UploadError('文件路径为空');
  if (!isUploadAllowed(uri)) throw toMissingFileError(uri);
}

function createUploads<G extends Given, Result>(upload: Upload<G, Result>, { setProgress, setError }: View) {
  const running = new Set<AbortController>();
  let last: { run: AbortController; given: G } | undefined;

  async function start(...given: G) {
    const run = new AbortController();
    running.add(run);
    last = { run, given };
    setProgress(0);
    setError(null);
    try {
      checkFile(given[0]);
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
export function useUploads<G extends Given, Result>(upload: Upload<G, Result>) {
  const [uploadProgress, setProgress] = useState(0);
  const [uploadError, setError] = useState<UploadError | null>(null);
  const [uploads] = useState(() => createUploads(upload, { setProgress, setError }));
  return { ...uploads, uploadProgress, uploadError };
}
