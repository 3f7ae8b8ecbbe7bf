let stopCurrent = () => {};

/**
 * Stops whatever is playing or recording. `onFocusLost` must stop the caller's own sound, and do nothing if that has
 * already ended.
 */
export function requestAudioFocus(onFocusLost: () => void) {
  const stopPrevious = stopCurrent;
  stopCurrent = onFocusLost;
  stopPrevious();
}
