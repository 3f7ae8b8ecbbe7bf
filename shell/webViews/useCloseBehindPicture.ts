import { router, useNavigation } from 'expo-router';
import { device } from 'platform/src/device/device';
import { files } from 'platform/src/files/files';
import { useCallback, useEffect, useRef, useState } from 'react';

const PICTURE_SHOWS_MS = 200;
const PICTURE_KEPT_MS = 1000;

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

const forgetPicture = (uri: string) =>
  setTimeout(() => {
    if (!uri.startsWith('data:')) files.remove(uri).catch(() => {});
  }, PICTURE_KEPT_MS);

/**
 * Closes a screen behind a still picture of itself: a web view turns black before its screen has slid away. However
 * often and from wherever `close` is called, the screen closes once and takes no other one with it.
 */
export function useCloseBehindPicture() {
  const navigation = useNavigation();
  const [pictureUri, setPictureUri] = useState('');
  const isClosing = useRef(false);
  const isOpen = useRef(true);
  useEffect(
    () => () => {
      isOpen.current = false;
    },
    [],
  );

  const close = useCallback(async () => {
    if (isClosing.current || !isOpen.current) return;
    isClosing.current = true;
    const picture = await device.captureScreen().catch(() => '');
    if (picture) {
      setPictureUri(picture);
      await wait(PICTURE_SHOWS_MS);
      forgetPicture(picture);
    }
    // The user may have left by other means.
    if (!isOpen.current) return;
    if (router.canGoBack())
      navigation.dispatch({ type: 'POP', payload: { count: 1 }, target: navigation.getState()?.key });
    else router.replace('/');
  }, [navigation]);

  return { pictureUri, close };
}
