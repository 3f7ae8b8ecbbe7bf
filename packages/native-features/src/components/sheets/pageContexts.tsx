import { LocalRouteParamsContext, Route, useRouteNode } from 'expo-router/build/Route';
import { NavigationContext } from 'expo-router/build/react-navigation/core/NavigationContext';
import { NavigationRouteContext } from 'expo-router/build/react-navigation/core/NavigationProvider';
import { IsFocusedContext } from 'expo-router/build/react-navigation/core/useIsFocused';
import { type Context, createContext, type ReactNode, use } from 'react';

type Provide = (children: ReactNode) => ReactNode;

/** Reads the value where it is called, and gives it to elements that are drawn elsewhere. */
const carry =
  <Value,>(Carried: Context<Value>) =>
  (): Provide => {
    const value = use(Carried);
    return (children) => <Carried value={value}>{children}</Carried>;
  };

/** What the router's hooks read comes first. */
const carriers = [carry(NavigationContext), carry(NavigationRouteContext), carry(IsFocusedContext)];

/**
 * A context that a page shares with its sheets too. They are drawn at the root of the app, where a plain context of
 * the page has only its default value.
 */
export function createPageContext<Value>(defaultValue: Value) {
  const context = createContext(defaultValue);
  carriers.push(carry(context));
  return context;
}

export const useIsPageFocused = () => use(IsFocusedContext) ?? true;

/** Surrounds an element with the contexts of the place that calls it. */
export function usePageContexts(): Provide {
  // The compiler does not see that the carriers read contexts.
  'use no memo';
  const params = use(LocalRouteParamsContext);
  const node = useRouteNode();
  const providers = carriers.map((read) => read());
  return (children) =>
    providers.reduceRight<ReactNode>(
      (inner, provide) => provide(inner),
      node ? (
        <Route node={node} params={params}>
          {children}
        </Route>
      ) : (
        children
      ),
    );
}
