import { files } from 'platform/src/files/files';
import { useState } from 'react';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { showToast } from '../core/toast';
import { getFileName } from '../transfer/objectKey';
import { useOSSUpload } from '../transfer/useOSSUpload';
import { formatTime, getReport, type UploadMethod, type UploadMetrics } from './uploadReport';
import { useFileUpload } from './useFileUpload';

/** Lets the network settle between the two methods. */
const PAUSE_MS = 3000;

async function measureUpload(method: UploadMethod, uri: string, upload: () => Promise<string>): Promise<UploadMetrics> {
  const startTime = Date.now();
  const { size: fileSize = 0 } = (await files.stat(uri)) ?? {};
  const uploadStart = Date.now();
  const cdnUrl = await upload();
  const endTime = Date.now();
  const totalTime = endTime - startTime;
  return {
    method,
    fileName: getFileName(uri),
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

/** Measures both upload methods of the app. Stops when the page closes. */
export function useUploadComparison() {
  const signedUpload = useFileUpload();
  const storageUpload = useOSSUpload();
  const [currentMethod, setCurrentMethod] = useState<UploadMethod | null>(null);
  const abortSignal = useAbortSignal();

  /** Returns null if the upload fails. */
  async function run(method: UploadMethod, uri: string) {
    setCurrentMethod(method);
    try {
      return await measureUpload(method, uri, () =>
        method === 'js-upload'
          ? signedUpload.handleUpload(uri, () => {})
          : // A new session id for each run, as the storage skips files that it already has.
            storageUpload.handleUpload(uri, { sessionId: `comparison-${Date.now()}` }),
      );
    } catch (error) {
      console.warn(`The upload by ${method} failed`, error);
      return null;
    }
  }

  async function test(method: UploadMethod, uri: string) {
    const signal = abortSignal.current;
    const upload = await run(method, uri);
    if (signal?.aborted) return;
    setCurrentMethod(null);
    showToast(upload ? `上传成功，用时 ${formatTime(upload.totalTime)}` : '上传失败');
  }

  /** Returns undefined if the user has left the page. */
  async function runComparison(uri: string, runs: number) {
    const signal = abortSignal.current;
    const uploads: UploadMetrics[] = [];
    async function addRun(method: UploadMethod) {
      const upload = await run(method, uri);
      if (upload) uploads.push(upload);
    }
    for (let remaining = runs; remaining > 0; remaining -= 1) {
      await addRun('js-upload');
      if (remaining > 1) await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
      if (signal?.aborted) return;
      await addRun('oss-sdk');
      if (signal?.aborted) return;
    }
    setCurrentMethod(null);
    return getReport(uploads);
  }

  return {
    /** Null: no test is running. */
    currentMethod,
    progress: (currentMethod === 'js-upload' ? signedUpload : storageUpload).uploadProgress,
    test,
    runComparison,
  };
}
