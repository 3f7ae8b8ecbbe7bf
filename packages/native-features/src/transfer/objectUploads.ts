import { abortable } from 'platform/src/files/abortable';
import { uploadFile } from 'platform/src/objectStorage/objectStorage';
import { getStorageCredentials } from './storageCredentials';

type Listener = (objectKey: string, percent: number) => void;
type SharedUpload = { result: ReturnType<typeof uploadFile>; controller: AbortController; callerCount: number };

const listeners = new Set<Listener>();
/** Object key → upload in progress. */
const uploads = new Map<string, SharedUpload>();

/** Reports the progress of all uploads of the app. Returns a function that removes the listener. */
export function onUploadProgress(listener: Listener) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

function start(file: string, key: string): SharedUpload {
  const controller = new AbortController();
  const onProgress = (percent: number) => {
    for (const listener of listeners) listener(key, percent);
  };
  const { signal } = controller;
  const result = uploadFile({ file, key, credentials: getStorageCredentials, onProgress, signal });
  return { result, controller, callerCount: 0 };
}

/** Callers with the same key share one upload. It is cancelled when all of them have cancelled. */
export async function uploadToKey(key: string, file: string, signal: AbortSignal) {
  if (signal.aborted) throw new Error('The upload was cancelled');
  const upload = uploads.get(key) ?? start(file, key);
  uploads.set(key, upload);
  upload.callerCount += 1;
  try {
    return await abortable(() => upload.result, signal);
  } finally {
    upload.callerCount -= 1;
    if (upload.callerCount === 0) {
      if (uploads.get(key) === upload) uploads.delete(key);
      upload.controller.abort();
    }
  }
}
