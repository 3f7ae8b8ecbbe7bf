import { useState } from 'react';
import { removeSignature } from '../files/signedUrl';

/**
 * The service signs the URL of the same image again in each response. Keeps the first URL, as the image would load and blink
 * again. The current one replaces it after an error, because signatures expire.
 */
export function useStableUrl(url: string, onError?: () => void) {
  const id = removeSignature(url);
  const [first, setFirst] = useState({ id, url, hasFailed: false });
  if (first.id !== id) setFirst({ id, url, hasFailed: false });
  return {
    id,
    url: first.hasFailed || first.id !== id ? url : first.url,
    handleError() {
      setFirst((current) => ({ ...current, hasFailed: true }));
      if (first.hasFailed || first.url === url) onError?.();
    },
  };
}
