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
 * exchanged under a closing sheet. Of several replaces only the last one happens. What the hook `useRouter` gives is
 * another object, whose replace does not wait.
 */
export function installOptimizedRouterReplace() {
  if (installed) return;
  installed = true;
  let replaceNow = router.replace;

  const replaceWhenIdle: typeof replaceNow = (...target) => {
    cancelPending();
    pendingFrame = requestAnimationFrame(() => {
      pendingFrame = null;
      pendingWait = runAfterInteractions(() => {
        pendingWait = null;
        replaceNow(...target);
      });
    });
  };
  // The router gets its working methods with the first render, which is later than this.
  Object.defineProperty(router, 'replace', {
    get: () => replaceWhenIdle,
    set(next: typeof replaceNow) {
      replaceNow = next;
    },
  });
}
