import { type ReactNode, useLayoutEffect, useState } from 'react';

/**
 * React can hold a drawn page back for a moment while the videos on it already load or fail, with nobody listening.
 * What stands in here is drawn once the page is there, and its effects run before any event arrives.
 */
export function RenderAfterMount({ children }: { children: ReactNode }) {
  const [isPageThere, setPageThere] = useState(false);
  useLayoutEffect(() => setPageThere(true), []);
  return isPageThere ? children : null;
}
