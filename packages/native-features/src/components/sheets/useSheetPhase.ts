import { useRef, useState } from 'react';
import type { SheetMotionHandle } from './useSheetMotion';

/** The life of a sheet: drawn from `open` until it has slid out after `close`. */
export function useSheetPhase() {
  const [phase, setPhase] = useState<'closed' | 'open' | 'closing'>('closed');
  const motion = useRef<SheetMotionHandle>(null);
  return {
    isDrawn: phase !== 'closed',
    isOpen: phase === 'open',
    motion,
    open: () => setPhase('open'),
    close() {
      // At once: whatever else the press changes on the page must not hold up the sheet.
      motion.current?.slideOut();
      setPhase((current) => (current === 'open' ? 'closing' : current));
    },
    remove: () => setPhase('closed'),
  };
}
