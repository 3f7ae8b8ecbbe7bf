import { type ReactNode, useState } from 'react';
import { RenderAfterMount } from './RenderAfterMount';

type RetryableVideoProps = {
  uri: string;
  children: (retry: () => void, isRetry: boolean) => ReactNode;
};

/** Creates a new player for each URI and each retry. */
export function RetryableVideo({ uri, children }: RetryableVideoProps) {
  const [retries, setRetries] = useState(0);
  return (
    <RenderAfterMount key={`${retries} ${uri}`}>
      {children(() => setRetries(retries + 1), retries > 0)}
    </RenderAfterMount>
  );
}
