import { AlbumAccessDenied } from 'platform/src/gallery/albumAccessDenied';
import { useState } from 'react';
import { useLoadingCard } from '../components/loading/loadingCard';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { useKeepScreenOn } from '../core/navigation/useKeepScreenOn';
import { showToast } from '../core/toast';
import { saveToAlbum } from '../transfer/albumFiles';
import { useSaveToAlbum } from '../transfer/useSaveToAlbum';

const LONG_TOAST_MS = 3500;

type SaveOptions = {
  savePage: (index: number, path: string) => Promise<void>;
  /** Called before each page, to show it below the progress. */
  onStep: (index: number) => void;
};

/** Saves pages to the album. */
export function useSavePages({ savePage, onStep }: SaveOptions) {
  const abortSignal = useAbortSignal();
  const { saveMissing, areSaved } = useSaveToAlbum<number>();
  /** Empty while nothing is being saved. */
  const [progress, setProgress] = useState('');
  useLoadingCard(progress !== '', progress);
  useKeepScreenOn(progress !== '');

  /** Pages are counted from 1. Returns a message for the user. */
  async function saveAll(from: number, to: number, signal: AbortSignal) {
    const pageNumbers = Array.from({ length: to - from + 1 }, (_, index) => from + index);
    if (areSaved(pageNumbers)) return '这些图片已经在相册里了';
    const { savedCount, unsaved, failure } = await saveMissing(pageNumbers, {
      save: (number) => saveToAlbum(`image_${Date.now()}.png`, (path) => savePage(number - 1, path)),
      onStep(number) {
        setProgress(`正在保存 ${number}/${to}`);
        onStep(number - 1);
      },
      signal,
    });
    if (failure instanceof AlbumAccessDenied) return '保存失败：相册权限被拒绝';
    return unsaved.length > 0 ? `保存完成：成功 ${savedCount} 张，失败 ${unsaved.length} 张` : '保存完成';
  }

  return async function save(from: number, to: number) {
    const signal = abortSignal.current;
    if (!signal || progress) return;
    const message = await saveAll(from, to, signal);
    setProgress('');
    showToast(message, { duration: LONG_TOAST_MS });
  };
}
