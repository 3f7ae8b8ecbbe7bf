import { prefetchPages } from 'platform/src/prefetch/prefetch';
import { useEffect, useRef } from 'react';
import { goToLogin, isSignedIn } from '../account/loginGate';
import { isDeferredLoginToolType } from '../core/config';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { useStableCallback } from '../core/utils/useStableCallback';

export type SubmitKind = 'primary' | 'secondary';

export type SubmitPressOptions = {
  /** Tools that guests can open require the login on this press. */
  taskType?: number;
  /** Returns false to prevent the submission, after showing the reason. */
  onBeforeSubmit?: () => boolean | Promise<boolean>;
  /** Replaces the login and `onHandleNext`. */
  onHandleCustomPress?: () => void;
  onHandleNext?: (kind: SubmitKind) => void;
};

async function canSubmit(check: SubmitPressOptions['onBeforeSubmit']) {
  try {
    return !check || (await check());
  } catch (error) {
    console.warn('The check before a submission failed', error);
    return false;
  }
}

/** Returns the press handler of a submit button, which runs the check and the login before `onHandleNext`. */
export function useSubmitPress(
  { taskType, onBeforeSubmit, onHandleCustomPress, onHandleNext }: SubmitPressOptions,
  needsLogin = false,
) {
  const abortSignal = useAbortSignal();
  const pressCount = useRef(0);

  // One of these pages follows each submission.
  useEffect(() => {
    prefetchPages('/(batch)/batchUpload', '/(videoClip)/task-progress');
  }, []);

  return useStableCallback(async (kind: SubmitKind) => {
    pressCount.current += 1;
    const press = pressCount.current;
    // If the user presses again during the check, only the last press counts.
    if (!(await canSubmit(onBeforeSubmit)) || press !== pressCount.current || !abortSignal.current) return;
    if (onHandleCustomPress) onHandleCustomPress();
    else if ((needsLogin || isDeferredLoginToolType(taskType)) && !isSignedIn()) goToLogin('');
    else onHandleNext?.(kind);
  });
}
