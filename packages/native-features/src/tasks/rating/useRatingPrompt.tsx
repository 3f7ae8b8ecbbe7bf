import { useRef } from 'react';
import { useUserStore } from '../../account/userStore';
import type { SheetHandle } from '../../core/config.types';
import { showToast } from '../../core/toast';
import { RatingModal } from './RatingModal';

/** For pages that save results. The page renders `ratingModal`. */
export function useRatingPrompt() {
  const modal = useRef<SheetHandle>(null);

  /** Shows the dialog once when the service requests it. Returns whether it is open. */
  function tryShowRatingModal() {
    const { userInfo, setUserInfo } = useUserStore.getState();
    if (userInfo.is_pop_rating !== 1) return false;
    modal.current?.show();
    setUserInfo({ ...userInfo, is_pop_rating: 0 });
    return true;
  }
  return {
    tryShowRatingModal,
    /** Shows a toast where the dialog does not cover it. */
    announceSaved: (message: string) => showToast(message, { position: tryShowRatingModal() ? 'top' : 'center' }),
    ratingModal: <RatingModal ref={modal} />,
  };
}
