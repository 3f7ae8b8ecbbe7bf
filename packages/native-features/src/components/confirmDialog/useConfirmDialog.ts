import { useEffect, useRef } from 'react';
import type { Overlay } from '../overlays/overlays';
import type { ConfirmContainerProps } from './ConfirmContainer';
import { ConfirmDialog } from './ConfirmDialog';

/** Asks one question at a time. It goes with the component that asked. */
export function useConfirmDialog() {
  const open = useRef<Overlay>(null);
  useEffect(() => () => ConfirmDialog.hide(open.current), []);
  return (question: ConfirmContainerProps) => {
    ConfirmDialog.hide(open.current);
    open.current = ConfirmDialog.show(question);
  };
}
