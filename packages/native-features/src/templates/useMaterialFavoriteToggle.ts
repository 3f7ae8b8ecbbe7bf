import { handleNavigateWithLogin } from '../account/loginGate';
import { setMaterialFavoriteApi } from '../core/api/templateApi';
import { hasBeenExplained } from '../core/request/serviceClient';
import { showToast } from '../core/toast';
import { outdateFavorites, setStar } from './templateLists';

async function changeFavorite(task_type: number, is_favorite: boolean) {
  setStar(task_type, is_favorite);
  try {
    await setMaterialFavoriteApi({ task_type, is_favorite });
    showToast(is_favorite ? '收藏成功' : '已取消收藏');
    await outdateFavorites();
  } catch (error) {
    setStar(task_type, !is_favorite);
    if (!hasBeenExplained(error)) showToast('操作失败，请稍后再试');
  }
}

const toggle = (taskType: number, wasFavorite: boolean) =>
  handleNavigateWithLogin(() => void changeFavorite(taskType, !wasFavorite));

/** Marks a template as a favourite, or no longer. All lists show it at once, and go back when the service refuses. */
export const useMaterialFavoriteToggle = () => toggle;
