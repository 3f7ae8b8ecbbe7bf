let isHeld = false;

/**
 * Lets one submission of the whole app run at a time. False: another one does. Whoever gets it frees it in a
 * `finally`, or nothing can be submitted any more.
 */
export function tryAcquireTaskSubmitLock() {
  if (isHeld) return false;
  isHeld = true;
  return true;
}

export function releaseTaskSubmitLock() {
  isHeld = false;
}
