import { type Href, type NavigationAction, router } from 'expo-router';

type State = { key: string; index: number; routeNames: string[] };

/** The part of `useNavigation` that is used here. */
type Navigation = {
  getState: () => State | undefined;
  getParent: () => Navigation | undefined;
  dispatch: (action: NavigationAction) => void;
};

/** The nearest navigator around the screen that matches, or the outermost one. */
function findNavigator(navigation: Navigation, matches: (state: State) => boolean) {
  let navigator = navigation;
  for (;;) {
    const state = navigator.getState();
    const parent = navigator.getParent();
    if (!parent || (state && matches(state))) return navigator;
    navigator = parent;
  }
}

/** The nearest stack with a screen below. A screen that is alone in its stack closes together with it. */
const findStack = (navigation: Navigation) => findNavigator(navigation, ({ index }) => index > 0);

function dispatch(stack: Navigation, action: { type: string; payload?: object }) {
  stack.dispatch({ ...action, target: stack.getState()?.key });
}

/** Closes this screen, even if another one has opened above it. */
export const closeScreen = (navigation: Navigation) =>
  dispatch(findStack(navigation), { type: 'POP', payload: { count: 1 } });

/** Closes all screens of the stack except the first. */
export const closeToFirstScreen = (navigation: Navigation) => dispatch(findStack(navigation), { type: 'POP_TO_TOP' });

/** Unlike `router.replace`, this keeps the screens below in the same group. */
export function replaceScreen(navigation: Navigation, href: Href) {
  if (!router.canGoBack()) return router.replace(href);
  router.push(href);
  closeScreen(navigation);
}

/** Closes all screens and opens one at the root. */
export function openAsOnlyScreen(navigation: Navigation, name: string, params: object) {
  const root = findNavigator(navigation, ({ routeNames }) => routeNames.includes(name));
  dispatch(root, { type: 'RESET', payload: { ...root.getState(), index: 0, routes: [{ name, params }] } });
}
