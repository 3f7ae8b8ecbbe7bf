import { forEachConcurrently } from 'platform/src/fileTransfer/forEachConcurrently';
import { isWebUrl } from '../core/utils/urls';
import { restoreCopy } from '../media/copyPickedVideo';
import { DownloadManager } from '../transfer/DownloadManager';
import { buildObjectKey, getFileIdentity, getFileName } from '../transfer/objectKey';
import type { OSSUploadResult, useOSSUpload } from '../transfer/useOSSUpload';

const MAX_CONCURRENT_UPLOADS = 3;

/** Local URI → uploaded file. */
export type Uploads = ReadonlyMap<string, OSSUploadResult>;

type BatchFile = { source: string; path: string; key: string; size: number; percent: number };

async function prepareFile(source: string): Promise<BatchFile> {
  // If the file is missing, only its upload fails. Rejecting here would stop the other files too.
  const path = await DownloadManager.downloadFile(source).catch(() => source);
  const name = getFileName(path);
  const { identity, size } = await getFileIdentity(path, name);
  return { source, path, key: buildObjectKey(name, identity), size: Number(size), percent: 0 };
}

/** Uploads the local files among `uris`, duplicates only once. */
export function createFileBatch(uris: string[], upload: ReturnType<typeof useOSSUpload>['handleUploadWithResult']) {
  const sources = [...new Set(uris)].filter((uri) => !isWebUrl(uri));
  const uploads = new Map<string, OSSUploadResult>();
  let files: BatchFile[] = [];
  const isMissing = (source: string) => !uploads.has(source);

  return {
    uploads: uploads as Uploads,
    /** Uploads the files that are not uploaded yet. Rejects with the first error after all uploads have ended. */
    async uploadMissing(signal: AbortSignal) {
      await Promise.all(sources.filter(isMissing).map((source) => restoreCopy(source).catch(() => {})));
      if (files.length === 0) files = await Promise.all(sources.map(prepareFile));
      const failures: unknown[] = [];
      const missing = files.filter(({ source }) => isMissing(source));
      await forEachConcurrently(missing, MAX_CONCURRENT_UPLOADS, async (file) => {
        if (signal.aborted) return;
        try {
          uploads.set(file.source, await upload(file.path, { customObjectKey: file.key }));
          file.percent = 100;
        } catch (error) {
          failures.push(error);
        }
      });
      if (failures.length > 0) throw failures[0];
    },
    countMissing: () => sources.length - uploads.size,
    updatePercent(key: string, percent: number) {
      for (const file of files) if (file.key === key) file.percent = Math.max(file.percent, percent);
    },
    countBytes() {
      const total = files.reduce((sum, { size }) => sum + size, 0);
      const sent = files.reduce((sum, { size, percent }) => sum + (size * percent) / 100, 0);
      return { sent, total };
    },
  };
}

export type FileBatch = ReturnType<typeof createFileBatch>;
