import { type Context, createContext, type ReactNode, use } from 'react';
import { useRouterContexts } from '../../core/navigation/navigationStack';

type Provide = (children: ReactNode) => ReactNode;

const carriers: (() => Provide)[] = [];

/** Reads the value where it is called, and gives it to elements that are drawn elsewhere. */
const carry =
  <Value,>(Carried: Context<Value>) =>
  (): Provide => {
    const value = use(Carried);
    return (children) => <Carried value={value}>{children}</Carried>;
  };

/**
 * A context that a page shares with its sheets too. They are drawn at the root of the app, where a plain context of
 * the page has only its default value.
 */
export function createPageContext<Value>(defaultValue: Value) {
  const context = createContext(defaultValue);
  carriers.push(carry(context));
  return context;
}

/** Surrounds an element with the contexts of the place that calls it. */
export function usePageContexts(): Provide {
  // The compiler does not see that the carriers read contexts.
  'use no memo';
  const provideRouters = useRouterContexts();
  const providers = carriers.map((read) => read());
  return (children) => provideRouters(providers.reduceRight<ReactNode>((inner, provide) => provide(inner), children));
}
