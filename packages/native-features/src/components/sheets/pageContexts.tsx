import { type Context, createContext, type ReactNode, use } from 'react';
import { useRouterContexts } from '../../core/navigation/navigationStack';

type Wrap = (children: ReactNode) => ReactNode;

const contextReaders: (() => Wrap)[] = [];

/** Returns a hook. The hook returns a function that provides the context's current value to elements outside the page. */
const createReader =
  <Value,>(PageContext: Context<Value>) =>
  (): Wrap => {
    const value = use(PageContext);
    return (children) => <PageContext value={value}>{children}</PageContext>;
  };

/**
 * Creates a context that the page's sheets and dialogs can read too. They are rendered at the root of the app, where other
 * contexts of the page have their default value.
 */
export function createPageContext<Value>(defaultValue: Value) {
  const context = createContext(defaultValue);
  contextReaders.push(createReader(context));
  return context;
}

/** Returns a function that provides the calling component's page contexts to an element. */
export function usePageContexts(): Wrap {
  // The compiler does not see that the readers use contexts.
  'use no memo';
  const withRouterContexts = useRouterContexts();
  const wrappers = contextReaders.map((read) => read());
  return (children) => withRouterContexts(wrappers.reduceRight<ReactNode>((inner, wrap) => wrap(inner), children));
}
