import { type Overlay, overlays } from '../overlays/overlays';
import { ConfirmContainer, type ConfirmContainerProps } from './ConfirmContainer';

export { PointerEventsType } from '../pointerEvents';

/** Asks above everything else, without a page that mounts the question. Only its buttons and `hide` close it. */
export const ConfirmDialog = {
  show({ onConfirm, onCancel, ...options }: ConfirmContainerProps): Overlay {
    const close = (answer?: () => unknown) => () => {
      // An answer that fails must not leave a box behind that covers the app.
      try {
        answer?.();
      } finally {
        overlays.hide(dialog);
      }
    };
    const dialog = overlays.show(
      <ConfirmContainer {...options} onConfirm={close(onConfirm)} onCancel={close(onCancel)} />,
    );
    return dialog;
  },
  hide(dialog?: Overlay | null) {
    if (dialog) overlays.hide(dialog);
  },
};
