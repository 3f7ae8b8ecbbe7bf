import { useCallback } from 'react';
import { handleNavigateWithLogin } from '../account/loginGate';
import type { NumberOrText } from '../core/api/call';
import { normalizeMaterialType, setMaterialFavoriteApi, type TemplateMaterialItem } from '../core/api/templateApi';
import { isRecord } from '../core/records';
import { showToast } from '../core/toast';
import { changeFavorite, undoFavoriteChange } from './favoriteChanges';

/** By material type. */
type TemplateLists = Readonly<Record<number, readonly TemplateMaterialItem[]>>;
type SetLists = (update: (lists: TemplateLists) => TemplateLists) => void;

const getReason = (error: unknown) => (isRecord(error) && error.msg ? String(error.msg) : '操作失败，请稍后再试');

async function toggleFavorite(setLists: SetLists, materialType: number, taskType: number, isFavorite: boolean) {
  let before: readonly TemplateMaterialItem[] = [];
  setLists((lists) => {
    before = lists[materialType] ?? [];
    return { ...lists, [materialType]: changeFavorite(before, materialType, taskType, isFavorite) };
  });
  try {
    await setMaterialFavoriteApi({ task_type: taskType, is_favorite: isFavorite });
    showToast(isFavorite ? '收藏成功' : '已取消收藏');
  } catch (error) {
    setLists((lists) => ({
      ...lists,
      [materialType]: undoFavoriteChange(lists[materialType] ?? [], before, taskType),
    }));
    showToast(getReason(error));
  }
}

/** Marks a template as a favourite, or no longer. The list shows it at once, and goes back when the service refuses. */
export const useMaterialFavoriteToggle = (setLists: SetLists, getActiveMaterialType: () => NumberOrText | undefined) =>
  useCallback(
    (taskType: number, wasFavorite: boolean) =>
      handleNavigateWithLogin(() => {
        const materialType = getActiveMaterialType();
        if (materialType === undefined) return;
        void toggleFavorite(setLists, normalizeMaterialType(materialType), taskType, !wasFavorite);
      }),
    [setLists, getActiveMaterialType],
  );
