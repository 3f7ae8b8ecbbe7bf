import { useEffect, useState } from 'react';
import type { FileBatch } from './fileBatch';
import { type Pace, updatePace } from './remainingTime';

const PROGRESS_INTERVAL_MS = 1000;

/** How far the files are as a whole, and how long the rest takes once that can be told. */
export function useUploadProgress(files: FileBatch, isUploading: boolean) {
  const [progress, setProgress] = useState<{ percent: number; msLeft?: number }>({ percent: 0 });

  useEffect(() => {
    if (!isUploading) return;
    let pace: Pace | undefined;
    const timer = setInterval(() => {
      const { sent, total } = files.countBytes();
      pace = updatePace(pace, { at: Date.now(), sent, total });
      setProgress({ percent: total > 0 ? Math.floor((sent / total) * 100) : 0, msLeft: pace.msLeft });
    }, PROGRESS_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [files, isUploading]);
  return progress;
}
