import { handleNavigateWithLogin } from '../account/loginGate';
import { setMaterialFavoriteApi } from '../core/api/templateApi';
import { showError } from '../core/requests/errors';
import { showToast } from '../core/toast';
import { outdateFavorites, setStar } from './templateLists';

/**
 * What the user wants of the templates whose change is under way. The service hears of one change at a time: two could
 * reach it in the wrong order.
 */
const wanted = new Map<number, boolean>();

async function changeFavorite(task_type: number, is_favorite: boolean) {
  setStar(task_type, is_favorite);
  const isUnderWay = wanted.has(task_type);
  wanted.set(task_type, is_favorite);
  if (isUnderWay) return;

  let known = !is_favorite;
  try {
    while (wanted.get(task_type) !== known) {
      await setMaterialFavoriteApi({ task_type, is_favorite: !known });
      known = !known;
    }
    showToast(known ? '收藏成功' : '已取消收藏');
    void outdateFavorites();
  } catch (error) {
    setStar(task_type, known);
    showError(error, '操作失败，请稍后再试');
  } finally {
    wanted.delete(task_type);
  }
}

const toggle = (taskType: number, wasFavorite: boolean) =>
  handleNavigateWithLogin(() => void changeFavorite(taskType, !wasFavorite));

/** Marks a template as a favourite, or no longer. All lists show it at once, and go back when the service refuses. */
export const useMaterialFavoriteToggle = () => toggle;
