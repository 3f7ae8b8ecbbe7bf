import { useState } from 'react';
import { isUploadAllowed } from './uploadAllowlist';
import { toMissingFileError, UploadError } from './uploadError';

export type UploadContext = { signal: AbortSignal; onPercent: (percent: number) => void };
type UploadArgs = [uri: string, ...options: unknown[]];
type Upload<Args extends UploadArgs, Result> = (context: UploadContext, ...args: Args) => Promise<Result>;

type StateSetters = { setProgress: (percent: number) => void; setError: (error: UploadError | null) => void };

function checkFile(uri: string) {
  if (!uri) throw new UploadError('文件路径为空');
  if (!isUploadAllowed(uri)) throw toMissingFileError(uri);
}

function createUploads<Args extends UploadArgs, Result>(
  upload: Upload<Args, Result>,
  { setProgress, setError }: StateSetters,
) {
  const runningUploads = new Set<AbortController>();
  let lastUpload: { controller: AbortController; args: Args } | undefined;

  async function start(...args: Args) {
    const controller = new AbortController();
    const { signal } = controller;
    runningUploads.add(controller);
    lastUpload = { controller, args };
    setProgress(0);
    setError(null);
    try {
      checkFile(args[0]);
      const onPercent = (percent: number) => lastUpload?.controller === controller && setProgress(percent);
      return await upload({ signal, onPercent }, ...args);
    } catch (error) {
      const uploadError = toUploadError(error, signal);
      setError(uploadError);
      throw uploadError;
    } finally {
      runningUploads.delete(controller);
    }
  }

  return {
    start,
    retryUpload: async () => lastUpload && start(...lastUpload.args),
    clearError: () => setError(null),
    cancelUpload() {
      for (const controller of runningUploads) controller.abort();
    },
  };
}

function toUploadError(error: unknown, signal: AbortSignal) {
  if (signal.aborted) return new UploadError('上传已取消', 'CANCELLED');
  return error instanceof UploadError ? error : new UploadError('文件上传失败，请稍后再试');
}

/** Runs the uploads of a page. Progress, error and retry refer to the last upload, but `cancelUpload` cancels all. */
export function useUploads<Args extends UploadArgs, Result>(upload: Upload<Args, Result>) {
  const [uploadProgress, setProgress] = useState(0);
  const [uploadError, setError] = useState<UploadError | null>(null);
  const [uploads] = useState(() => createUploads(upload, { setProgress, setError }));
  return { ...uploads, uploadProgress, uploadError };
}
