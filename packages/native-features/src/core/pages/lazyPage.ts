import { type ComponentType, lazy } from 'react';

/** A page whose code is read when it is first shown, so that naming it in an index costs nothing. */
export const lazyPage = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lazy(async () => ({ default: await load() }));
