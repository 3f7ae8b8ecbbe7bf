import { useState } from 'react';
import { goBackOrHome } from '../components/Header';
import { useScreenBackKey } from '../core/useBackKey';
import { VideoStore } from '../media/VideoStore';

/** Asks before videos that were picked from the album are lost. */
export function useLeaveWorkbench() {
  const [isAsking, setAsking] = useState(false);
  function leave() {
    if (VideoStore.getState().videoStoreList.length > 0) setAsking(true);
    else goBackOrHome();
  }
  useScreenBackKey(leave);
  return {
    leave,
    question: {
      visible: isAsking,
      onStay: () => setAsking(false),
      onConfirmBack() {
        setAsking(false);
        goBackOrHome();
      },
    },
  };
}
