import type { ReactNode } from 'react';
import { layers } from '../../core/navigation/layers';
import { isPassThrough } from '../pointerEvents';
import { ConfirmContainer, type ConfirmContainerProps } from './ConfirmContainer';

export { PointerEventsType } from '../pointerEvents';

/** Opens a confirm dialog from any code. Only its buttons and `hide` close it, not the back key. */
export const ConfirmDialog = {
  show({ onConfirm, onCancel, ...options }: ConfirmContainerProps, withPageContexts = (element: ReactNode) => element) {
    const closeAfter = (callback?: () => unknown) => () => {
      // An error in the callback must not leave the dialog open, as it covers the app.
      try {
        callback?.();
      } finally {
        layers.hide(id);
      }
    };
    const id = layers.show({
      kind: 'question',
      isPassThrough: isPassThrough(options.pointerEvents),
      onBack: () => {},
      element: withPageContexts(
        <ConfirmContainer {...options} onConfirm={closeAfter(onConfirm)} onCancel={closeAfter(onCancel)} />,
      ),
    });
    return id;
  },
  hide: (id?: number) => layers.hide(id),
};
