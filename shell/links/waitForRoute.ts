import { getPageInFront, subscribeToNavigation } from 'native-features/src/core/navigation/navigationStack';

const TIMEOUT_MS = 5000;
/** What tells two pages of the same name apart. */
const IDENTIFYING_PARAMS = ['templateId', 'tabId', 'clipType', 'storyStyle'];

const getName = (address: string) => address.split('/').filter(Boolean).at(-1) ?? 'index';

export function isRouteOpen(path: string) {
  const front = getPageInFront();
  const [address = '', query] = path.split('?');
  if (!front || getName(front.address) !== getName(address)) return false;
  return [...new URLSearchParams(query)].every(
    ([key, value]) => !IDENTIFYING_PARAMS.includes(key) || String(front.params?.[key] ?? '') === value,
  );
}

/** Resolves to whether the page came to the front in time. */
export function waitForRoute(path: string) {
  return new Promise<boolean>((resolve) => {
    const finish = (isOpen: boolean) => {
      clearTimeout(timer);
      stopListening();
      resolve(isOpen);
    };
    const check = () => {
      if (isRouteOpen(path)) finish(true);
    };
    const timer = setTimeout(() => finish(false), TIMEOUT_MS);
    const stopListening = subscribeToNavigation(check);
    check();
  });
}
