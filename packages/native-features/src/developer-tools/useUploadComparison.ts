import { files } from 'platform/src/files/files';
import { useState } from 'react';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { showToast } from '../core/toast';
import { fileNameOf } from '../transfer/objectKey';
import { useOSSUpload } from '../transfer/useOSSUpload';
import { formatTime, getReport, type UploadMethod, type UploadMetrics } from './uploadReport';
import { useFileUpload } from './useFileUpload';

/** Lets the network come to rest between the two ways. */
const PAUSE_MS = 3000;

async function timeUpload(method: UploadMethod, uri: string, upload: () => Promise<string>): Promise<UploadMetrics> {
  const startTime = Date.now();
  const { size: fileSize = 0 } = (await files.stat(uri)) ?? {};
  const uploadStart = Date.now();
  const cdnUrl = await upload();
  const endTime = Date.now();
  const totalTime = endTime - startTime;
  return {
    method,
    fileName: fileNameOf(uri),
    fileSize,
    totalTime,
    initTime: uploadStart - startTime,
    uploadTime: endTime - uploadStart,
    uploadSpeed: totalTime > 0 ? fileSize / totalTime : 0,
    cdnUrl,
    startTime,
    endTime,
  };
}

/** Sends a file on both ways that the app has, and takes the time. It ends with the page. */
export function useUploadComparison() {
  const signed = useFileUpload();
  const storage = useOSSUpload();
  const [currentMethod, setCurrentMethod] = useState<UploadMethod | null>(null);
  const visit = useAbortSignal();

  /** Null when the upload fails. */
  async function run(method: UploadMethod, uri: string) {
    setCurrentMethod(method);
    try {
      return await timeUpload(method, uri, () =>
        method === 'js-upload'
          ? signed.handleUpload(uri, () => {})
          : // Under a key of its own: what the storage has already would take no time.
            storage.handleUpload(uri, { sessionId: `comparison-${Date.now()}` }),
      );
    } catch (error) {
      console.warn(`The upload by ${method} failed`, error);
      return null;
    }
  }

  async function test(method: UploadMethod, uri: string) {
    const signal = visit.current;
    const upload = await run(method, uri);
    if (signal?.aborted) return;
    setCurrentMethod(null);
    showToast(upload ? `上传成功，用时 ${formatTime(upload.totalTime)}` : '上传失败');
  }

  /** Undefined when the user has left. */
  async function runComparison(uri: string, runs: number) {
    const signal = visit.current;
    const uploads: UploadMetrics[] = [];
    async function add(method: UploadMethod) {
      const upload = await run(method, uri);
      if (upload) uploads.push(upload);
    }
    for (let left = runs; left > 0; left -= 1) {
      await add('js-upload');
      if (left > 1) await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
      if (signal?.aborted) return;
      await add('oss-sdk');
      if (signal?.aborted) return;
    }
    setCurrentMethod(null);
    return getReport(uploads);
  }

  return {
    /** Null: nothing runs. */
    currentMethod,
    progress: (currentMethod === 'js-upload' ? signed : storage).uploadProgress,
    test,
    runComparison,
  };
}
