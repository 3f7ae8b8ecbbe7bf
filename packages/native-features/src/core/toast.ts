import { AppState } from 'react-native';
import { create } from 'zustand';

const DEFAULT_DURATION_MS = 2000;

type ToastPosition = 'top' | 'center' | 'bottom';
type ToastOptions = {
  position?: ToastPosition;
  duration?: number;
  onHidden?: () => void;
};

type ToastStore = {
  toast: { id: number; text: string; position: ToastPosition } | null;
  /** Number of open dialogs. */
  dialogs: number;
};

export const useToastStore = create<ToastStore>()(() => ({ toast: null, dialogs: 0 }));

/**
 * Moves toasts from the center to the top, as they would cover an open dialog. Call the returned function when the dialog
 * closes.
 */
export function reserveCenter() {
  useToastStore.setState(({ dialogs }) => ({ dialogs: dialogs + 1 }));
  return () => useToastStore.setState(({ dialogs }) => ({ dialogs: dialogs - 1 }));
}

let lastId = 0;

let hideCurrent = () => {};
let showPending = () => {};

AppState.addEventListener('change', (state) => {
  if (state === 'active') showPending();
});

/** Replaces the current toast. While the app is in the background, the toast waits until the user returns. */
export function showToast(text: string, options: ToastOptions = {}) {
  lastId += 1;
  const isAppVisible = AppState.currentState !== 'background';
  showPending = isAppVisible ? () => {} : () => showToast(text, options);
  if (!isAppVisible) return;
  const { position = 'center', duration = DEFAULT_DURATION_MS, onHidden } = options;
  hideCurrent();
  useToastStore.setState({ toast: { id: lastId, text, position } });
  const hide = () => {
    clearTimeout(timer);
    hideCurrent = () => {};
    useToastStore.setState({ toast: null });
    onHidden?.();
  };
  const timer = setTimeout(hide, duration);
  hideCurrent = hide;
}
