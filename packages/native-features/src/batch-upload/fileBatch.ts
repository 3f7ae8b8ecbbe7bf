import { forEachConcurrently } from 'platform/src/fileTransfer/forEachConcurrently';
import { isWebUrl } from '../core/utils/urls';
import { restoreCopy } from '../media/copyPickedVideo';
import { DownloadManager } from '../transfer/DownloadManager';
import { buildObjectKey, fileNameOf, getFileIdentity } from '../transfer/objectKey';
import type { OSSUploadResult, useOSSUpload } from '../transfer/useOSSUpload';

const FILES_AT_A_TIME = 3;

type BatchFile = { source: string; path: string; key: string; size: number; percent: number };

async function describe(source: string): Promise<BatchFile> {
  // A missing file fails when it is uploaded, and the others go on.
  const path = await DownloadManager.downloadFile(source).catch(() => source);
  const name = fileNameOf(path);
  const { identity, size } = await getFileIdentity(path, name);
  return { source, path, key: buildObjectKey(name, identity), size: Number(size), percent: 0 };
}

/** The files of a hand-off on their way to the storage, each one once, however often it is named. */
export function createFileBatch(
  addresses: string[],
  upload: ReturnType<typeof useOSSUpload>['handleUploadWithResult'],
) {
  const sources = [...new Set(addresses)].filter((address) => !isWebUrl(address));
  const stored = new Map<string, OSSUploadResult>();
  let files: BatchFile[] = [];
  const isMissing = (source: string) => !stored.has(source);

  return {
    /** What is up, by its address on the phone. */
    stored: stored as ReadonlyMap<string, OSSUploadResult>,
    /** Sends what the storage does not have yet. When all have ended it rejects with the first failure. */
    async send(signal: AbortSignal) {
      await Promise.all(sources.filter(isMissing).map((source) => restoreCopy(source).catch(() => {})));
      if (files.length === 0) files = await Promise.all(sources.map(describe));
      const failures: unknown[] = [];
      const missing = files.filter(({ source }) => isMissing(source));
      await forEachConcurrently(missing, FILES_AT_A_TIME, async (file) => {
        if (signal.aborted) return;
        try {
          stored.set(file.source, await upload(file.path, { customObjectKey: file.key }));
          file.percent = 100;
        } catch (error) {
          failures.push(error);
        }
      });
      if (failures.length > 0) throw failures[0];
    },
    countMissing: () => sources.length - stored.size,
    notePercent(key: string, percent: number) {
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
