import { useEffect, useState } from 'react';
import type { FileBatch } from './fileBatch';
import { type UploadSpeed, updateUploadSpeed } from './remainingTime';

const PROGRESS_INTERVAL_MS = 1000;

/** The progress of all files together. `msLeft`: undefined until there is an estimate. */
export function useUploadProgress(files: FileBatch, isUploading: boolean) {
  const [progress, setProgress] = useState<{ percent: number; msLeft?: number }>({ percent: 0 });

  useEffect(() => {
    if (!isUploading) return;
    let speed: UploadSpeed | undefined;
    const timer = setInterval(() => {
      const { sent, total } = files.countBytes();
      speed = updateUploadSpeed(speed, { at: Date.now(), sent, total });
      setProgress({ percent: total > 0 ? Math.floor((sent / total) * 100) : 0, msLeft: speed.msLeft });
    }, PROGRESS_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [files, isUploading]);
  return progress;
}
