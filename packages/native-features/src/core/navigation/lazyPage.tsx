import { type ComponentType, lazy } from 'react';

/**
 * A page whose code loads when the page is first shown. The result is a plain component, because routers load their
 * pages lazily too, and React does not accept a lazy component inside another.
 */
export function lazyPage<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Page = lazy<ComponentType<Props>>(async () => ({ default: await load() }));
  return (props: Props) => <Page {...props} />;
}
