import { router } from 'expo-router';
import { runAfterInteractions } from './interactions';

let isInstalled = false;
let pendingFrame: number | null = null;
let pendingTask: { cancel: () => void } | null = null;

function cancelPending() {
  if (pendingFrame !== null) cancelAnimationFrame(pendingFrame);
  pendingTask?.cancel();
  pendingFrame = null;
  pendingTask = null;
}

/**
 * Delays `router.replace` until the next frame and the end of all running transitions, so that the page does not change
 * under a closing sheet. Only the last of several calls takes effect. `useRouter` returns another object, whose
 * `replace` is not delayed.
 */
export function installOptimizedRouterReplace() {
  if (isInstalled) return;
  isInstalled = true;
  let replaceNow = router.replace;

  const replaceLater: typeof replaceNow = (...target) => {
    cancelPending();
    pendingFrame = requestAnimationFrame(() => {
      pendingFrame = null;
      pendingTask = runAfterInteractions(() => {
        pendingTask = null;
        replaceNow(...target);
      });
    });
  };
  // The router sets its methods on the first render, so after this call.
  Object.defineProperty(router, 'replace', {
    get: () => replaceLater,
    set(next: typeof replaceNow) {
      replaceNow = next;
    },
  });
}
