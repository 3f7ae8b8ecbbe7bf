import { type ReactNode, useState } from 'react';
import { InOneGo } from './InOneGo';

type VideoAttemptsProps = {
  uri: string;
  /** `isRetry`: the user has asked for the video once more. */
  children: (tryAgain: () => void, isRetry: boolean) => ReactNode;
};

/** Each address, and each further try, gets a player of its own. */
export function VideoAttempts({ uri, children }: VideoAttemptsProps) {
  const [retries, setRetries] = useState(0);
  return <InOneGo key={`${retries} ${uri}`}>{children(() => setRetries(retries + 1), retries > 0)}</InOneGo>;
}
