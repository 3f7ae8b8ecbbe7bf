import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { skeletonManager } from '../skeletons/skeletonManager';
import { getSkeleton, HOME_SKELETON } from '../skeletons/skeletons';

const LONGEST_LOAD_MS = 8000;
const LONGEST_SKELETON_MS = 5000;

type Timer = ReturnType<typeof setTimeout>;

/** What lies over the page while there is nothing of it to see, and what says that it did not come. */
export function useCover(isHome: boolean, pageType?: string) {
  const [hasFailed, setFailed] = useState(false);
  const [showsError, setShowsError] = useState(false);
  const [isUncovered, setUncovered] = useState(false);
  const loadTimer = useRef<Timer>(undefined);
  const skeletonTimer = useRef<Timer>(undefined);

  const stopWaiting = () => clearTimeout(loadTimer.current);

  function hideSkeleton() {
    clearTimeout(skeletonTimer.current);
    skeletonManager.hide();
  }

  function showSkeleton() {
    clearTimeout(skeletonTimer.current);
    skeletonManager.show(getSkeleton(pageType));
    skeletonTimer.current = setTimeout(skeletonManager.hide, LONGEST_SKELETON_MS);
  }

  function showFailure() {
    stopWaiting();
    hideSkeleton();
    setFailed(true);
    setShowsError(true);
  }

  const begin = useEffectEvent(() => {
    if (isHome) skeletonManager.show(HOME_SKELETON);
    loadTimer.current = setTimeout(showFailure, LONGEST_LOAD_MS);
  });
  const end = useEffectEvent(() => {
    stopWaiting();
    hideSkeleton();
  });
  useEffect(() => {
    begin();
    return end;
  }, []);

  return {
    /** The page needs a way out that it does not offer itself. */
    hasFailed,
    setFailed,
    showsError,
    /** Whether the page said that it has something to show. */
    isUncovered,
    stopWaiting,
    showSkeleton,
    hideSkeleton,
    showFailure,
    finishLoad() {
      stopWaiting();
      setShowsError(false);
      // Other pages say themselves when they are ready.
      if (isHome) hideSkeleton();
    },
    uncover() {
      setUncovered(true);
      hideSkeleton();
    },
  };
}
