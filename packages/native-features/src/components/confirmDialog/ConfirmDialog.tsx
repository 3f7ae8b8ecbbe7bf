import type { ReactNode } from 'react';
import { layers } from '../../core/navigation/layers';
import { letsTouchesThrough } from '../pointerEvents';
import { ConfirmContainer, type ConfirmContainerProps } from './ConfirmContainer';

export { PointerEventsType } from '../pointerEvents';

/** Asks above the page in front, without a component that mounts the question. Only its buttons and `hide` close it. */
export const ConfirmDialog = {
  show({ onConfirm, onCancel, ...options }: ConfirmContainerProps, provide = (element: ReactNode) => element) {
    const close = (answer?: () => unknown) => () => {
      // An answer that fails must not leave a box behind that covers the app.
      try {
        answer?.();
      } finally {
        layers.hide(dialog);
      }
    };
    const dialog = layers.show({
      kind: 'question',
      letsThrough: letsTouchesThrough(options.pointerEvents),
      onBack: () => {},
      element: provide(<ConfirmContainer {...options} onConfirm={close(onConfirm)} onCancel={close(onCancel)} />),
    });
    return dialog;
  },
  hide: (dialog?: number) => layers.hide(dialog),
};
