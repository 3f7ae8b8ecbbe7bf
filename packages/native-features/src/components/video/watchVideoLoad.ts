import type { StatusChangeEventPayload } from 'expo-video';
import { createRetrySource, type PlainVideoSource } from './videoSource';

const FIRST_RETRY_MS = 500;
const LONGER_EACH_TIME_MS = 500;
/** As players write it when the way to the server was at fault. */
const NETWORK_TROUBLE = ['Operation Stopped', 'network', 'timeout', 'Network'];

const isNetworkTrouble = (message: string) => NETWORK_TROUBLE.some((sign) => message.includes(sign));

type LoadingPlayer = {
  addListener: (event: 'statusChange', listener: (event: StatusChangeEventPayload) => void) => { remove: () => void };
  replaceAsync: (source: PlainVideoSource) => Promise<void>;
};

type VideoLoadOptions = {
  maxRetries: number;
  /** Once for each load: again after a retry. */
  onReady: () => void;
  onFailure: (error: Error) => void;
};

/** Tells how a video's load went, and loads it anew when the network failed. Returns the function that ends it. */
export function watchVideoLoad(
  player: LoadingPlayer,
  source: PlainVideoSource,
  { maxRetries, onReady, onFailure }: VideoLoadOptions,
) {
  let retries = 0;
  let isSettled = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const retry = () => {
    retries += 1;
    isSettled = false;
    // Its failure shows in the player's next status.
    player.replaceAsync(createRetrySource(source, retries, Date.now())).catch(() => {});
  };

  const judge = ({ status, error }: StatusChangeEventPayload) => {
    if (status === 'readyToPlay' && !isSettled) {
      isSettled = true;
      onReady();
    }
    if (status !== 'error') return;
    const message = error?.message || 'Unknown error';
    if (isNetworkTrouble(message) && retries < maxRetries) {
      clearTimeout(timer);
      timer = setTimeout(retry, FIRST_RETRY_MS + retries * LONGER_EACH_TIME_MS);
    } else if (!isSettled) {
      isSettled = true;
      onFailure(new Error(message));
    }
  };

  const subscription = player.addListener('statusChange', judge);
  return () => {
    clearTimeout(timer);
    subscription.remove();
  };
}
