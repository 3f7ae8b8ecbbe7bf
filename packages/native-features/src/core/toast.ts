import { AppState } from 'react-native';
import { create } from 'zustand';

const SHORT_MS = 2000;

type ToastPosition = 'top' | 'center' | 'bottom';
type ToastOptions = {
  position?: ToastPosition;
  duration?: number;
  /** Called when the toast has gone. */
  onHidden?: () => void;
};

type ToastStore = {
  /** The line on screen. Null: there is none. */
  toast: { id: number; text: string; position: ToastPosition } | null;
  dialogs: number;
};

export const useToastStore = create<ToastStore>()(() => ({ toast: null, dialogs: 0 }));

/** An open dialog holds the middle of the screen, often with the field that a toast speaks of: they go above it. */
export function reserveCenter() {
  useToastStore.setState(({ dialogs }) => ({ dialogs: dialogs + 1 }));
  return () => useToastStore.setState(({ dialogs }) => ({ dialogs: dialogs - 1 }));
}

let lastId = 0;

let endCurrent = () => {};
let showMissed = () => {};

AppState.addEventListener('change', (state) => {
  if (state === 'active') showMissed();
});

/**
 * A line that shows for a moment. A new one takes the place of the one on screen. What is said while another app is in
 * front waits until somebody can read it.
 */
export function showToast(text: string, options: ToastOptions = {}) {
  lastId += 1;
  const isSeen = AppState.currentState !== 'background';
  showMissed = isSeen ? () => {} : () => showToast(text, options);
  if (!isSeen) return;
  const { position = 'center', duration = SHORT_MS, onHidden } = options;
  endCurrent();
  useToastStore.setState({ toast: { id: lastId, text, position } });
  const end = () => {
    clearTimeout(timer);
    endCurrent = () => {};
    useToastStore.setState({ toast: null });
    onHidden?.();
  };
  const timer = setTimeout(end, duration);
  endCurrent = end;
}
