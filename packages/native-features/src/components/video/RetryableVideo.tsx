import { type ReactNode, useState } from 'react';
import { RenderAfterMount } from './RenderAfterMount';

type VideoAttemptsProps = {
  uri: string;
  /** `isRetry`: the user has asked for the video once more. */
  children: (tryAgain: () => void, isRetry: boolean) => ReactNode;
};

/** Each address, and each further try, gets a player of its own. */
export function RetryableVideo({ uri, children }: VideoAttemptsProps) {
  const [retries, setRetries] = useState(0);
  return (
    <RenderAfterMount key={`${retries} ${uri}`}>
      {children(() => setRetries(retries + 1), retries > 0)}
    </RenderAfterMount>
  );
}
