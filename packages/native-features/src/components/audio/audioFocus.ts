let silence = () => {};

/**
 * Only one thing in the app plays or records at a time. Whoever begins silences what did so before, and says how to be
 * silenced in turn; that must do no harm once it has ended by itself.
 */
export function requestAudioFocus(silenceNext: () => void) {
  const silencePrevious = silence;
  silence = silenceNext;
  silencePrevious();
}
