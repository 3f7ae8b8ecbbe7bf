import { useRef } from 'react';
import { useUserStore } from '../../account/userStore';
import type { SheetHandle } from '../../core/config.types';
import { showToast } from '../../core/toast';
import { RatingModal } from './RatingModal';

/** The question whether the user likes the app, for pages where something was saved. The page draws the dialog. */
export function useRatingPrompt() {
  const modal = useRef<SheetHandle>(null);

  /** The service decides when the question is due; each time it is asked once. True: it is asked now. */
  function tryShowRatingModal() {
    const { userInfo, setUserInfo } = useUserStore.getState();
    if (userInfo.is_pop_rating !== 1) return false;
    modal.current?.show();
    setUserInfo({ ...userInfo, is_pop_rating: 0 });
    return true;
  }
  return {
    tryShowRatingModal,
    /** Says so where the question does not cover it. */
    announceSaved: (message: string) => showToast(message, { position: tryShowRatingModal() ? 'top' : 'center' }),
    ratingModal: <RatingModal ref={modal} />,
  };
}
