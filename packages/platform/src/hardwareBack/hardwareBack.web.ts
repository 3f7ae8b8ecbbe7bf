import { router } from 'expo-router';
import { device } from '../device/device';
import { addToPhone } from '../phone/phone.web';
import type { FindBack, HardwareBack } from './hardwareBack.types';

let findBack: FindBack = () => undefined;

export const hardwareBack: HardwareBack = {
  listen(next) {
    findBack = next;
  },
};

// What the app doesn't take goes to the navigator, and from its first screen to the system, as on a phone.
function pressBack() {
  const goBack = findBack();
  if (goBack) goBack();
  else if (router.canGoBack()) router.back();
  else device.moveToBackground();
}

addToPhone({ pressBack });

window.addEventListener('keydown', ({ key, isComposing, repeat }) => {
  if (key === 'Escape' && !isComposing && !repeat) pressBack();
});

/** The entry of the browser's history on which the user pressed the browser's back button. */
let pressedOn = '';
/** What the press does, once the browser is back on that entry. */
let held: { entry: string; goBack: () => void } | undefined;

// Browsers of some years ago lack it. There the button leaves the page.
window.navigation?.addEventListener('navigate', ({ navigationType, userInitiated, destination }) => {
  const entry = navigation.currentEntry;
  const isPress = navigationType === 'traverse' && userInitiated && entry && destination.index < entry.index;
  pressedOn = isPress ? entry.key : '';
});

// The browser can't be kept from going back, only be sent forward again. The router hears of neither.
window.addEventListener(
  'popstate',
  (event) => {
    const goBack = held || !pressedOn ? undefined : findBack();
    if (goBack) held = { entry: pressedOn, goBack };
    if (!held) return;
    event.stopImmediatePropagation();
    if (navigation.currentEntry?.key !== held.entry) navigation.traverseTo(held.entry);
    else {
      const { goBack } = held;
      held = undefined;
      goBack();
    }
  },
  { capture: true },
);
