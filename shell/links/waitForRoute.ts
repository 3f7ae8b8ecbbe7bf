import { getPageInFront, subscribeToNavigation } from 'native-features/src/core/navigation/navigationStack';

const TIMEOUT_MS = 5000;
/** Parameters that decide what a page shows. Others may differ. */
const IDENTIFYING_PARAMS = ['templateId', 'tabId', 'clipType', 'storyStyle'];

const getPageName = (path: string) => path.split('/').filter(Boolean).at(-1) ?? 'index';

export function isRouteInFront(path: string) {
  const pageInFront = getPageInFront();
  const [pathname = '', query] = path.split('?');
  if (!pageInFront || getPageName(pageInFront.path) !== getPageName(pathname)) return false;
  return [...new URLSearchParams(query)].every(
    ([key, value]) => !IDENTIFYING_PARAMS.includes(key) || String(pageInFront.params?.[key] ?? '') === value,
  );
}

/** Resolves to false if the page doesn't come to the front in time. */
export function waitForRoute(path: string) {
  return new Promise<boolean>((resolve) => {
    const finish = (isInFront: boolean) => {
      clearTimeout(timer);
      stopListening();
      resolve(isInFront);
    };
    const check = () => {
      if (isRouteInFront(path)) finish(true);
    };
    const timer = setTimeout(() => finish(false), TIMEOUT_MS);
    const stopListening = subscribeToNavigation(check);
    check();
  });
}
