import { fetchPageCode } from 'platform/src/pageCode/pageCode';
import { useEffect, useRef } from 'react';
import { goToLogin, isSignedIn } from '../account/loginGate';
import { isDeferredLoginToolType } from '../core/config';
import { useVisit } from '../core/pages/useVisit';
import { useSteady } from '../core/values/useSteady';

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
  const visit = useVisit();
  const presses = useRef(0);

  // Every creation goes on to these.
  useEffect(() => {
    fetchPageCode('/(batch)/batchUpload', '/(videoClip)/task-progress');
  }, []);

  return useSteady(async (kind: SubmitKind) => {
    presses.current += 1;
    const press = presses.current;
    // The check may take a while. Whoever presses again meanwhile wants it once.
    if (!(await passes(onBeforeSubmit)) || press !== presses.current || !visit.current) return;
    if (onHandleCustomPress) onHandleCustomPress();
    else if ((needsLogin || isDeferredLoginToolType(taskType)) && !isSignedIn()) goToLogin('');
    else onHandleNext?.(kind);
  });
}
