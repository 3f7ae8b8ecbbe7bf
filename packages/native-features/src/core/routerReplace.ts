import { router } from 'expo-router';
import { runAfterInteractions } from './interactions';

let installed = false;
let pendingFrame: number | null = null;
let pendingWait: { cancel: () => void } | null = null;

function cancelPending() {
  if (pendingFrame !== null) cancelAnimationFrame(pendingFrame);
  pendingWait?.cancel();
  pendingFrame = null;
  pendingWait = null;
}

/**
 * Lets every replace of the router wait for the next frame and for running transitions, so that a page is not
 * exchanged under a closing sheet. Of several replaces only the last one happens.
 */
export function installOptimizedRouterReplace() {
  if (installed) return;
  installed = true;
  const replaceNow = router.replace;

  router.replace = (...target) => {
    cancelPending();
    pendingFrame = requestAnimationFrame(() => {
      pendingFrame = null;
      pendingWait = runAfterInteractions(() => {
        pendingWait = null;
        replaceNow(...target);
      });
    });
  };
}
