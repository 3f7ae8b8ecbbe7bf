import type { StatusChangeEventPayload } from 'expo-video';
import { createRetrySource, type PlainVideoSource } from './videoSource';

const FIRST_RETRY_DELAY_MS = 500;
const DELAY_INCREMENT_MS = 500;
const LOAD_TIMEOUT_MS = 30_000;
/** Parts of the messages of network errors. iPhones report them in the language of the app. */
const NETWORK_ERRORS = ['Operation Stopped', 'network', 'timeout', 'Network', '停止', '网络', '互联网', '超时'];
/** With a cache, iPhones can only load responses with a video MIME type. Retries don't use the cache. */
const CACHE_ERROR = 'VideoCacheUnsupportedFormat';

const isRetryable = (message: string) => [...NETWORK_ERRORS, CACHE_ERROR].some((part) => message.includes(part));

type LoadingPlayer = {
  addListener: (event: 'statusChange', listener: (event: StatusChangeEventPayload) => void) => { remove: () => void };
  replaceAsync: (source: PlainVideoSource) => Promise<void>;
};

type VideoLoadOptions = {
  maxRetries: number;
  /** Called once per load, so again after a retry, or if the player recovers from a failure by itself. */
  onReady: () => void;
  /** `wasReady`: the video has failed after it was loaded, for example because its URL has expired. */
  onFailure: (error: Error, wasReady: boolean) => void;
};

/** Reports how a video loads, and retries after network and cache errors. Returns the function that stops watching. */
export function watchVideoLoad(
  player: LoadingPlayer,
  source: PlainVideoSource,
  { maxRetries, onReady, onFailure }: VideoLoadOptions,
) {
  let retries = 0;
  let outcome: 'ready' | 'failed' | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const fail = (reason: string) => {
    clearTimeout(timer);
    if (outcome === 'failed') return;
    const wasReady = outcome === 'ready';
    outcome = 'failed';
    onFailure(new Error(reason), wasReady);
  };
  const startTimeout = () => {
    timer = setTimeout(fail, LOAD_TIMEOUT_MS, 'The video did not load in time');
  };

  const retry = () => {
    retries += 1;
    outcome = undefined;
    startTimeout();
    // The player reports a failure with its next status.
    player.replaceAsync(createRetrySource(source, retries, Date.now())).catch(() => {});
  };

  const handleStatus = ({ status, error }: StatusChangeEventPayload) => {
    if (status === 'readyToPlay' && outcome !== 'ready') {
      clearTimeout(timer);
      outcome = 'ready';
      onReady();
    }
    if (status !== 'error') return;
    const message = error?.message || 'Unknown error';
    if (isRetryable(message) && retries < maxRetries) {
      clearTimeout(timer);
      timer = setTimeout(retry, FIRST_RETRY_DELAY_MS + retries * DELAY_INCREMENT_MS);
    } else fail(message);
  };

  const subscription = player.addListener('statusChange', handleStatus);
  startTimeout();
  return () => {
    clearTimeout(timer);
    subscription.remove();
  };
}
