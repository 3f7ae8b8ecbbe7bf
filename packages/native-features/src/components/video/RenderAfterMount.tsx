import { type ReactNode, useLayoutEffect, useState } from 'react';

/**
 * Renders its children only after the page has mounted. React can delay the mount of a rendered page, and a player that
 * was created in that render would load or fail before its listeners are added.
 */
export function RenderAfterMount({ children }: { children: ReactNode }) {
  const [isPageMounted, setPageMounted] = useState(false);
  useLayoutEffect(() => setPageMounted(true), []);
  return isPageMounted ? children : null;
}
