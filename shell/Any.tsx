import { router } from 'expo-router';
import { useEffect } from 'react';

/** Stands for every address without a page: it leaves at once, back to where the user was. */
export function Any() {
  useEffect(() => {
    if (router.canGoBack()) router.back();
    else router.replace('/');
  }, []);
  return null;
}
