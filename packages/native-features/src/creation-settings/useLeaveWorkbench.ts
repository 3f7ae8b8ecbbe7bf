import { useState } from 'react';
import { goBackOrHome } from '../components/Header';
import { useScreenBackKey } from '../core/useBackKey';
import { VideoStore } from '../media/VideoStore';

const hasAlbumVideos = () => VideoStore.getState().videoStoreList.length > 0;

/** Asks before what the user has picked is lost. */
export function useLeaveWorkbench(hasPicked = hasAlbumVideos) {
  const [isAsking, setAsking] = useState(false);
  function leave() {
    if (hasPicked()) setAsking(true);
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
