import { toPath } from 'platform/src/files/localPath';
import { useEffect } from 'react';
import { _usThrottle } from '../core/utils/throttle';
import { getFileName } from '../transfer/objectKey';
import { UploadError } from '../transfer/uploadError';
import { type UploadContext, useUploads } from '../transfer/useUploads';
import { getFileSize, getUploadLink, uploadFileWithMultipart, uploadWhole } from './presignedUpload';

const MULTIPART_FROM_BYTES = 20_971_520;
const PROGRESS_INTERVAL_MS = 250;

async function uploadInParts(path: string, size: number, onProgress: (percent: number) => void, signal: AbortSignal) {
  try {
    return await uploadFileWithMultipart(path, getFileName(path), size, onProgress, signal);
  } catch (error) {
    const { type, code } = error instanceof UploadError ? error : {};
    throw new UploadError('分片上传失败', type, code);
  }
}

async function upload({ signal, onPercent }: UploadContext, uri: string, onProgress: (percent: number) => void) {
  const report = (percent: number) => {
    onPercent(percent);
    onProgress(percent);
  };
  const reportThrottled = _usThrottle(report, PROGRESS_INTERVAL_MS);
  const path = toPath(uri);
  const size = await getFileSize(path);

  let cdnUrl: string;
  if (size < MULTIPART_FROM_BYTES) {
    const { presigne_url, cdn_file_path } = await getUploadLink(uri);
    const reportFraction = (progress: number) => reportThrottled(Math.min(Math.floor(progress * 100), 100));
    await uploadWhole(path, presigne_url, { onProgress: reportFraction, signal });
    cdnUrl = cdn_file_path;
  } else {
    cdnUrl = await uploadInParts(path, size, reportThrottled, signal);
  }
  report(100);
  return cdnUrl;
}

/** Uploads files to URLs that the service has signed. */
export function useFileUpload() {
  const { start: handleUpload, ...uploads } = useUploads(upload);
  const { cancelUpload } = uploads;
  useEffect(() => cancelUpload, [cancelUpload]);
  return { ...uploads, handleUpload };
}
