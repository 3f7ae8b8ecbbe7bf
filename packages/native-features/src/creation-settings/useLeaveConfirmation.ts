import { useState } from 'react';
import { goBackOrHome } from '../components/Header';
import { usePageBack } from '../core/navigation/usePageBack';

/** Confirms leaving a page whose selected videos would be lost. Returns properties of `UploadBackConfirmModal`. */
export function useLeaveConfirmation(hasVideos: boolean) {
  const [isConfirming, setConfirming] = useState(false);
  usePageBack(hasVideos, () => setConfirming(true));
  return {
    visible: isConfirming,
    onStay: () => setConfirming(false),
    onConfirmBack() {
      setConfirming(false);
      goBackOrHome();
    },
  };
}
