import { type ComponentType, lazy } from 'react';

/**
 * A page whose code is read when it is first shown, so that naming it in an index costs nothing. Routers load their
 * pages lazily too, and React takes no lazy component inside another: this one is plain.
 */
export function lazyPage<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Page = lazy<ComponentType<Props>>(async () => ({ default: await load() }));
  return (props: Props) => <Page {...props} />;
}
