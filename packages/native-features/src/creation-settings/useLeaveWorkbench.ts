import { useState } from 'react';
import { goBackOrHome } from '../components/Header';
import { usePageBack } from '../core/navigation/usePageBack';

/** Asks before what the user has picked is lost. */
export function useLeaveWorkbench(hasPicked: boolean) {
  const [isAsking, setAsking] = useState(false);
  usePageBack(hasPicked, () => setAsking(true));
  return {
    visible: isAsking,
    onStay: () => setAsking(false),
    onConfirmBack() {
      setAsking(false);
      goBackOrHome();
    },
  };
}
