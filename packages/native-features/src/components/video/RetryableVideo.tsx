import { removeSignature } from 'platform/src/files/signedUrl';
import { type ReactNode, useState } from 'react';
import { RenderAfterMount } from './RenderAfterMount';

type RetryableVideoProps = {
  uri: string;
  children: (retry: () => void, isRetry: boolean) => ReactNode;
};

/** Creates a new player for each video and each retry. A video that plays continues when its URL is signed again. */
export function RetryableVideo({ uri, children }: RetryableVideoProps) {
  const [retries, setRetries] = useState(0);
  return (
    <RenderAfterMount key={`${retries} ${removeSignature(uri)}`}>
      {children(() => setRetries(retries + 1), retries > 0)}
    </RenderAfterMount>
  );
}
