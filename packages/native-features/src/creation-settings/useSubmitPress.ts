import { prefetchPages } from 'platform/src/prefetch/prefetch';
import { useEffect, useRef } from 'react';
import { goToLogin, isSignedIn } from '../account/loginGate';
import { isDeferredLoginToolType } from '../core/config';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { useStableCallback } from '../core/utils/useStableCallback';

export type SubmitKind = 'primary' | 'secondary';

export type SubmitPressOptions = {
  /** A tool that could be opened signed out asks for the login here. */
  taskType?: number;
  /** False stops the press; the page tells why. */
  onBeforeSubmit?: () => boolean | Promise<boolean>;
  /** Takes the place of the login and of `onHandleNext`. */
  onHandleCustomPress?: () => void;
  onHandleNext?: (kind: SubmitKind) => void;
};

async function passes(check: SubmitPressOptions['onBeforeSubmit']) {
  try {
    return !check || (await check());
  } catch (error) {
    console.warn('The check before a submission failed', error);
    return false;
  }
}

/** What happens between a press on a submit button and the page's next step. */
export function useSubmitPress(
  { taskType, onBeforeSubmit, onHandleCustomPress, onHandleNext }: SubmitPressOptions,
  needsLogin = false,
) {
  const visit = useAbortSignal();
  const presses = useRef(0);

  // Every creation goes on to these.
  useEffect(() => {
    prefetchPages('/(batch)/batchUpload', '/(videoClip)/task-progress');
  }, []);

  return useStableCallback(async (kind: SubmitKind) => {
    presses.current += 1;
    const press = presses.current;
    // The check may take a while. Whoever presses again meanwhile wants it once.
    if (!(await passes(onBeforeSubmit)) || press !== presses.current || !visit.current) return;
    if (onHandleCustomPress) onHandleCustomPress();
    else if ((needsLogin || isDeferredLoginToolType(taskType)) && !isSignedIn()) goToLogin('');
    else onHandleNext?.(kind);
  });
}
