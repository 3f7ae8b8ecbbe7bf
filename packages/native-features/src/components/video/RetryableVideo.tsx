import { removeSignature } from 'platform/src/files/signedUrl';
import { type ReactNode, useState } from 'react';
import { RenderAfterMount } from './RenderAfterMount';

type RetryableVideoProps = {
  uri: string;
  /** Called before a retry. Loads a new `uri`, as signatures expire. */
  refreshUrls?: () => Promise<unknown>;
  children: (retry: () => Promise<void>, isRetry: boolean) => ReactNode;
};

/** Creates a new player for each video and each retry. A video that plays continues when its URL is signed again. */
export function RetryableVideo({ uri, refreshUrls, children }: RetryableVideoProps) {
  const [retries, setRetries] = useState(0);
  async function retry() {
    await refreshUrls?.();
    // Queries update their pages in a timer. Before that, the new player would load the expired URL again.
    await new Promise((resolve) => setTimeout(resolve));
    setRetries(retries + 1);
  }
  return <RenderAfterMount key={`${retries} ${removeSignature(uri)}`}>{children(retry, retries > 0)}</RenderAfterMount>;
}
