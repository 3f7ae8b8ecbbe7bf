import { router, useNavigation } from 'expo-router';
import { useAbortSignal } from 'native-features/src/core/navigation/useAbortSignal';
import { device } from 'platform/src/device/device';
import { files } from 'platform/src/files/files';
import { useCallback, useRef, useState } from 'react';
import { leaveScreen } from './leaveScreen';

const PICTURE_SHOWS_MS = 200;
/** Long enough for slow phones: what a screen does instead of going back may show at once. */
const LONGEST_PICTURE_LOAD_MS = 500;
const PICTURE_KEPT_MS = 1000;

const forgetPicture = (uri: string) =>
  setTimeout(() => {
    if (!uri.startsWith('data:')) files.remove(uri).catch(() => {});
  }, PICTURE_KEPT_MS);

/**
 * Closes a screen behind a still picture of itself: a web view turns black before its screen has slid away. However
 * often and from wherever it is closed, the screen closes once and takes no other one with it. `leave` takes the
 * place of going back.
 */
export function useCloseWithScreenshot() {
  const navigation = useNavigation();
  const [pictureUri, setPictureUri] = useState('');
  const isClosing = useRef(false);
  const visit = useAbortSignal();
  const endWait = useRef(() => {});

  const goBack = useCallback(() => {
    if (router.canGoBack()) leaveScreen(navigation);
    else router.replace('/');
  }, [navigation]);

  function closeAtOnce(leave = goBack) {
    if (isClosing.current || !visit.current) return;
    isClosing.current = true;
    leave();
  }

  // One function for all renders: the screen knows by it whether it is still the one that pages close.
  const close = useCallback(
    async (leave?: () => void) => {
      if (isClosing.current || !visit.current) return;
      isClosing.current = true;
      const picture = await device.captureScreen().catch(() => '');
      if (picture) {
        setPictureUri(picture);
        await new Promise<void>((resolve) => {
          if (leave) endWait.current = resolve;
          setTimeout(resolve, leave ? LONGEST_PICTURE_LOAD_MS : PICTURE_SHOWS_MS);
        });
        forgetPicture(picture);
      }
      // The user may have left by other means.
      if (visit.current) (leave ?? goBack)();
    },
    [goBack, visit],
  );

  /** Once the picture has loaded it takes two frames to be on the screen. */
  const pictureHasLoaded = () => requestAnimationFrame(() => requestAnimationFrame(() => endWait.current()));

  return { pictureUri, pictureHasLoaded, close, closeAtOnce };
}
