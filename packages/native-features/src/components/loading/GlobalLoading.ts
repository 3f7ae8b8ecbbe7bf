import { getPagesInFront, isInFront, watchPages } from '../../core/pages/openPages';
import { createLoadingStore, SHARED_KEY } from './createLoadingStore';
import type { LoadingOverlayProps } from './LoadingOverlay';

export { PointerEventsType } from '../pointerEvents';

const RESULT_MS = 2000;

export type GlobalLoadingProps = LoadingOverlayProps & {
  /** In milliseconds. Cards about a result go away by themselves, others only when this is given. */
  duration?: number;
  /** The card shows while this page is in front. Left out: the one in front now. */
  page?: string;
};

type Request = GlobalLoadingProps | string | number | false | null;

export const globalLoadingStore = createLoadingStore<GlobalLoadingProps>(({ page }) => isInFront(page));
watchPages(globalLoadingStore.publish);
const timers = new Map<string, ReturnType<typeof setTimeout>>();

function toProps(request?: Request): GlobalLoadingProps {
  const page = getPagesInFront().at(-1);
  if (!request || typeof request !== 'object') return { page, title: request ? String(request) : '' };
  const isResult = request.type === 'success' || request.type === 'fail';
  return { page, ...request, duration: request.duration || (isResult ? RESULT_MS : 0) };
}

function stopTimer(key: string) {
  clearTimeout(timers.get(key));
  timers.delete(key);
}

function startTimer(key: string, duration = 0) {
  stopTimer(key);
  if (duration > 0)
    timers.set(
      key,
      setTimeout(() => GlobalLoading.hide(key), duration),
    );
  return key;
}

/** A loading card above a page and what is open there, for any code. While it shows, the user stays on the page. */
export const GlobalLoading = {
  /** Pair it with `hide()`. Whoever calls it next replaces the card. */
  show(request?: Request) {
    const props = toProps(request);
    return startTimer(globalLoadingStore.show(props), props.duration);
  },
  /** For work that may overlap with other work: pass the key to `hide` when it has ended, also when it failed. */
  acquire(request?: Request) {
    const props = toProps(request);
    return startTimer(globalLoadingStore.acquire(props), props.duration);
  },
  hide(key: string = SHARED_KEY) {
    stopTimer(key);
    globalLoadingStore.hide(key);
  },
  hideAll() {
    for (const key of [...timers.keys()]) stopTimer(key);
    globalLoadingStore.clear();
  },
};
