import { LocalRouteParamsContext, Route, useRouteNode } from 'expo-router/build/Route';
import { NavigationContext } from 'expo-router/build/react-navigation/core/NavigationContext';
import { NavigationRouteContext } from 'expo-router/build/react-navigation/core/NavigationProvider';
import { IsFocusedContext } from 'expo-router/build/react-navigation/core/useIsFocused';
import { type ReactNode, use } from 'react';

/**
 * What the router's hooks read. An element that a page draws at the root of the app would see the root's, so
 * the page takes its own along.
 */
export function useRouterContexts() {
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const isFocused = use(IsFocusedContext) ?? true;
  const params = use(LocalRouteParamsContext);
  const node = useRouteNode();

  const provide = (children: ReactNode) => (
    <NavigationContext value={navigation}>
      <NavigationRouteContext value={route}>
        <IsFocusedContext value={isFocused}>
          {node ? (
            <Route node={node} params={params}>
              {children}
            </Route>
          ) : (
            children
          )}
        </IsFocusedContext>
      </NavigationRouteContext>
    </NavigationContext>
  );
  return { isFocused, provide };
}
