import { useState } from 'react';
import { removeSignature } from '../files/signedUrl';

/**
 * The service signs the URL of the same file again in each response. Keeps the first URL, as an image would blink and audio
 * would stop. Replaces it by the current one after an error, because signatures expire.
 */
export function useStableUrl(url: string, onError?: () => void) {
  const id = removeSignature(url);
  const [previous, setState] = useState({ id, url, hasFailed: false });
  const isOutdated = previous.id !== id || (previous.hasFailed && previous.url !== url);
  const state = isOutdated ? { id, url, hasFailed: false } : previous;
  if (isOutdated) setState(state);
  return {
    id,
    url: state.url,
    handleError() {
      setState({ ...state, hasFailed: true });
      if (state.url === url) onError?.();
    },
  };
}
