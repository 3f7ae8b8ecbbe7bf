import { handleNavigateWithLogin } from '../account/loginGate';
import { setMaterialFavoriteApi } from '../core/api/templateApi';
import { showError } from '../core/requests/errors';
import { showToast } from '../core/toast';
import { invalidateFavorites, setFavorite } from './templateLists';

/** Template id → the user's latest choice. Requests run one after another, as two could arrive in the wrong order. */
const latestChoices = new Map<number, boolean>();

async function changeFavorite(task_type: number, is_favorite: boolean) {
  setFavorite(task_type, is_favorite);
  const isRequestRunning = latestChoices.has(task_type);
  latestChoices.set(task_type, is_favorite);
  if (isRequestRunning) return;

  let savedChoice = !is_favorite;
  try {
    while (latestChoices.get(task_type) !== savedChoice) {
      await setMaterialFavoriteApi({ task_type, is_favorite: !savedChoice });
      savedChoice = !savedChoice;
    }
    showToast(savedChoice ? '收藏成功' : '已取消收藏');
    void invalidateFavorites();
  } catch (error) {
    setFavorite(task_type, savedChoice);
    showError(error, '操作失败，请稍后再试');
  } finally {
    latestChoices.delete(task_type);
  }
}

const toggle = (taskType: number, wasFavorite: boolean) =>
  handleNavigateWithLogin(() => void changeFavorite(taskType, !wasFavorite));

/** All lists show the change at once, and undo it if the request fails. */
export const useMaterialFavoriteToggle = () => toggle;
