import type { useNavigationContainerRef } from 'expo-router';

type Navigation = ReturnType<typeof useNavigationContainerRef>;
type FocusedRoute = { name: string; params?: object };

const TIMEOUT_MS = 5000;
/** What tells two pages of the same name apart. */
const IDENTIFYING_PARAMS = ['templateId', 'tabId', 'clipType', 'storyStyle'];

export function isRouteOpen(navigation: Navigation, path: string) {
  const route = navigation.isReady() ? (navigation.getCurrentRoute() as FocusedRoute | undefined) : undefined;
  if (!route) return false;
  const [place = '', query] = path.split('?');
  const name = place.split('/').filter(Boolean).at(-1) ?? 'index';
  const params: Record<string, unknown> = { ...route.params };
  return (
    route.name === name &&
    [...new URLSearchParams(query)].every(
      ([key, value]) => !IDENTIFYING_PARAMS.includes(key) || String(params[key] ?? '') === value,
    )
  );
}

/** Resolves to whether the page came to the front in time. */
export function waitForRoute(navigation: Navigation, path: string) {
  return new Promise<boolean>((resolve) => {
    const finish = (isOpen: boolean) => {
      clearTimeout(timer);
      stopListening();
      resolve(isOpen);
    };
    const check = () => {
      if (isRouteOpen(navigation, path)) finish(true);
    };
    const timer = setTimeout(() => finish(false), TIMEOUT_MS);
    const stopListening = navigation.addListener('state', check);
    check();
  });
}
