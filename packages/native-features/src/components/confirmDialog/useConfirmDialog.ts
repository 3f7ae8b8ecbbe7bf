import { useEffect, useRef } from 'react';
import { usePageContexts } from '../sheets/pageContexts';
import type { ConfirmContainerProps } from './ConfirmContainer';
import { ConfirmDialog } from './ConfirmDialog';

/** Opens one dialog at a time, and closes it when the component unmounts. */
export function useConfirmDialog() {
  const openId = useRef<number>(undefined);
  useEffect(() => () => ConfirmDialog.hide(openId.current), []);
  const withPageContexts = usePageContexts();
  return (options: ConfirmContainerProps) => {
    ConfirmDialog.hide(openId.current);
    openId.current = ConfirmDialog.show(options, withPageContexts);
  };
}
