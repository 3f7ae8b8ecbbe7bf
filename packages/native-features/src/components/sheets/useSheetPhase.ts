import { useRef, useState } from 'react';
import type { SheetMotionHandle } from './useSheetMotion';

/** Whether a sheet is open. It stays mounted until the closing animation has ended. */
export function useSheetPhase() {
  const [phase, setPhase] = useState<'closed' | 'open' | 'closing'>('closed');
  const motion = useRef<SheetMotionHandle>(null);
  return {
    isMounted: phase !== 'closed',
    isOpen: phase === 'open',
    motion,
    open: () => setPhase('open'),
    close() {
      // Starts the animation before React renders other changes of the same press.
      motion.current?.slideOut();
      setPhase((current) => (current === 'open' ? 'closing' : current));
    },
    remove: () => setPhase('closed'),
  };
}
