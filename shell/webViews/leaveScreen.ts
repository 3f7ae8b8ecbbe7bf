import { type Href, type NavigationAction, router } from 'expo-router';

type State = { key: string; index: number; routeNames: string[] };

/** What `useNavigation` gives, as far as it matters here. */
type Navigation = {
  getState: () => State | undefined;
  getParent: () => Navigation | undefined;
  dispatch: (action: NavigationAction) => void;
};

/** The nearest navigator around the screen that fits, or the outermost. */
function findNavigator(navigation: Navigation, fits: (state: State) => boolean) {
  let navigator = navigation;
  for (;;) {
    const state = navigator.getState();
    const parent = navigator.getParent();
    if (!parent || (state && fits(state))) return navigator;
    navigator = parent;
  }
}

/** The stack that has something below the screen. A screen that is alone in its own stack goes with that. */
const findStack = (navigation: Navigation) => findNavigator(navigation, ({ index }) => index > 0);

function send(stack: Navigation, action: { type: string; payload?: object }) {
  stack.dispatch({ ...action, target: stack.getState()?.key });
}

/** Takes away this very screen, also when another one lies above it by now. */
export const leaveScreen = (navigation: Navigation) =>
  send(findStack(navigation), { type: 'POP', payload: { count: 1 } });

/** Takes away everything down to the stack's first screen. */
export const leaveStack = (navigation: Navigation) => send(findStack(navigation), { type: 'POP_TO_TOP' });

/** The router's own replace takes along what lies below the screen in the same group. */
export function replaceScreen(navigation: Navigation, href: Href) {
  if (!router.canGoBack()) return router.replace(href);
  router.push(href);
  leaveScreen(navigation);
}

/** Opens a page of the root in place of everything that is open. */
export function showAlone(navigation: Navigation, name: string, params: object) {
  const root = findNavigator(navigation, ({ routeNames }) => routeNames.includes(name));
  send(root, { type: 'RESET', payload: { ...root.getState(), index: 0, routes: [{ name, params }] } });
}
