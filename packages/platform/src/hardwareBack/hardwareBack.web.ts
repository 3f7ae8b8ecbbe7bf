import { router } from 'expo-router';
import { device } from '../device/device';
import { addToPhone } from '../phone/phone.web';
import type { GetBackHandler, HardwareBack } from './hardwareBack.types';

let getBackHandler: GetBackHandler = () => undefined;

export const hardwareBack: HardwareBack = {
  listen(next) {
    getBackHandler = next;
  },
};

function pressBack() {
  const handleBack = getBackHandler();
  if (handleBack) handleBack();
  else if (router.canGoBack()) router.back();
  else device.moveToBackground();
}

addToPhone({ pressBack });

window.addEventListener('keydown', ({ key, isComposing, repeat }) => {
  if (key === 'Escape' && !isComposing && !repeat) pressBack();
});

/** The history entry on which the user pressed the browser's back button. Empty after any other navigation. */
let pressedEntry = '';
/** Runs once the browser has returned to `entry`. */
let pending: { entry: string; handleBack: () => void } | undefined;

// Older browsers don't have `navigation`. There the back button always leaves the page.
window.navigation?.addEventListener('navigate', ({ navigationType, userInitiated, destination }) => {
  const entry = navigation.currentEntry;
  const isPress = navigationType === 'traverse' && userInitiated && entry && destination.index < entry.index;
  pressedEntry = isPress ? entry.key : '';
});

// Browsers always go back, so this sends them forward again, and hides both steps from the router.
window.addEventListener(
  'popstate',
  (event) => {
    const handleBack = pending || !pressedEntry ? undefined : getBackHandler();
    if (handleBack) pending = { entry: pressedEntry, handleBack };
    if (!pending) return;
    event.stopImmediatePropagation();
    if (navigation.currentEntry?.key !== pending.entry) navigation.traverseTo(pending.entry);
    else {
      const { handleBack } = pending;
      pending = undefined;
      handleBack();
    }
  },
  { capture: true },
);
