import { useEffect, useRef } from 'react';
import { usePageContexts } from '../sheets/pageContexts';
import type { ConfirmContainerProps } from './ConfirmContainer';
import { ConfirmDialog } from './ConfirmDialog';

/** Asks one question at a time. It goes with the component that asked. */
export function useConfirmDialog() {
  const open = useRef<number>(undefined);
  useEffect(() => () => ConfirmDialog.hide(open.current), []);
  const provide = usePageContexts();
  return (question: ConfirmContainerProps) => {
    ConfirmDialog.hide(open.current);
    open.current = ConfirmDialog.show(question, provide);
  };
}
