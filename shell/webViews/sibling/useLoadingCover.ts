import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { skeletonManager } from '../skeletons/skeletonManager';
import { getSkeleton, HOME_SKELETON } from '../skeletons/skeletons';

const LONGEST_LOAD_MS = 8000;
const LONGEST_SKELETON_MS = 5000;

type Timer = ReturnType<typeof setTimeout>;
/** Nobody answered, or the site refused. */
export type PageFailure = 'offline' | 'refused';

/** What lies over the page while there is nothing of it to see, and what says that it did not come. */
export function useLoadingCover(isHome: boolean, pageType?: string) {
  const [failure, setFailure] = useState<PageFailure | null>(null);
  // A refusal is a page too, which loads to its end.
  const isRefusal = useRef(false);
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

  function uncover() {
    setUncovered(true);
    hideSkeleton();
  }

  function showFailure(kind: PageFailure) {
    stopWaiting();
    hideSkeleton();
    isRefusal.current = kind === 'refused';
    setFailure(kind);
  }

  const begin = useEffectEvent(() => {
    if (isHome) skeletonManager.show(HOME_SKELETON);
    loadTimer.current = setTimeout(() => showFailure('offline'), LONGEST_LOAD_MS);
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
    failure,
    /** Whether the page said that it has something to show. */
    isUncovered,
    stopWaiting,
    showSkeleton,
    showFailure,
    finishLoad() {
      stopWaiting();
      const isPage = !isRefusal.current;
      isRefusal.current = false;
      if (!isPage) return;
      setFailure(null);
      if (isHome) return hideSkeleton();
      // Other pages say themselves when they are ready, but some never do.
      clearTimeout(skeletonTimer.current);
      skeletonTimer.current = setTimeout(uncover, LONGEST_SKELETON_MS);
    },
    uncover,
  };
}
