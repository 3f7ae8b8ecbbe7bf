import { router, useNavigation } from 'expo-router';
import { useAbortSignal } from 'native-features/src/core/navigation/useAbortSignal';
import { device } from 'platform/src/device/device';
import { files } from 'platform/src/files/files';
import { useCallback, useRef, useState } from 'react';
import { closeScreen } from './closeScreen';

const SCREENSHOT_DELAY_MS = 200;
/** `leave` can show another page at once, so it waits until the screenshot has loaded, at most for this time. */
const MAX_SCREENSHOT_LOAD_MS = 500;
const DELETE_DELAY_MS = 1000;

const deleteScreenshotLater = (uri: string) =>
  setTimeout(() => {
    if (!uri.startsWith('data:')) files.remove(uri).catch(() => {});
  }, DELETE_DELAY_MS);

/**
 * Shows a screenshot of a screen while it closes, as a web view turns black before the closing animation ends. Further
 * calls do nothing, so that they close no other screen. `leave` is called instead of going back.
 */
export function useCloseWithScreenshot() {
  const navigation = useNavigation();
  const [screenshotUri, setScreenshotUri] = useState('');
  const isClosing = useRef(false);
  const abortSignal = useAbortSignal();
  const stopWaiting = useRef(() => {});

  const goBack = useCallback(() => {
    if (router.canGoBack()) closeScreen(navigation);
    else router.replace('/');
  }, [navigation]);

  function closeAtOnce(leave = goBack) {
    if (isClosing.current || !abortSignal.current) return;
    isClosing.current = true;
    leave();
  }

  // Must stay the same function: the screen compares it with `closeWindowHandler`.
  const close = useCallback(
    async (leave?: () => void) => {
      if (isClosing.current || !abortSignal.current) return;
      isClosing.current = true;
      const uri = await device.captureScreen().catch(() => '');
      if (uri) {
        setScreenshotUri(uri);
        await new Promise<void>((resolve) => {
          if (leave) stopWaiting.current = resolve;
          setTimeout(resolve, leave ? MAX_SCREENSHOT_LOAD_MS : SCREENSHOT_DELAY_MS);
        });
        deleteScreenshotLater(uri);
      }
      // The user may have left the screen in the meantime.
      if (abortSignal.current) (leave ?? goBack)();
    },
    [goBack, abortSignal],
  );

  /** A loaded image appears on the screen two frames later. */
  const handleScreenshotLoad = () => requestAnimationFrame(() => requestAnimationFrame(() => stopWaiting.current()));

  return { screenshotUri, handleScreenshotLoad, close, closeAtOnce };
}
