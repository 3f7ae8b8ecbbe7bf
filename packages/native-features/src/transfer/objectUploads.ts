import { abortable } from 'platform/src/files/abortable';
import { uploadFile } from 'platform/src/objectStorage/objectStorage';
import { storageCredentials } from './storageCredentials';

type Listener = (objectKey: string, percent: number) => void;
type Running = { outcome: ReturnType<typeof uploadFile>; transfer: AbortController; waiting: number };

const listeners = new Set<Listener>();
const running = new Map<string, Running>();

/** Tells of the progress of every upload of the app. Returns the function that ends it. */
export function onUploadProgress(listener: Listener) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

function start(file: string, key: string): Running {
  const transfer = new AbortController();
  const onProgress = (percent: number) => {
    for (const listener of listeners) listener(key, percent);
  };
  const outcome = uploadFile({ file, key, credentials: storageCredentials, onProgress, signal: transfer.signal });
  return { outcome, transfer, waiting: 0 };
}

/** Uploads a file under a key. Who asks for a key that is on its way waits for the same transfer. */
export async function uploadUnder(key: string, file: string, signal: AbortSignal) {
  if (signal.aborted) throw new Error('The upload was cancelled');
  const upload = running.get(key) ?? start(file, key);
  running.set(key, upload);
  upload.waiting += 1;
  try {
    return await abortable(() => upload.outcome, signal);
  } finally {
    upload.waiting -= 1;
    if (upload.waiting === 0) {
      if (running.get(key) === upload) running.delete(key);
      // Stops it when everybody has left.
      upload.transfer.abort();
    }
  }
}
