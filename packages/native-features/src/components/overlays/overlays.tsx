import { Fragment, type ReactNode, useEffect, useState } from 'react';
import { create } from 'zustand';

/** The handle of an element shown above the pages. */
export type Overlay = { id: number };

type OverlayStore = { shown: { id: number; element: ReactNode; staysOnTop: boolean }[]; hosts: number[] };

const useOverlayStore = create<OverlayStore>()(() => ({ shown: [], hosts: [] }));
let lastId = 0;

/** Elements that any code can put above everything else, without a page that mounts them. */
export const overlays = {
  /** With `staysOnTop`, it moves into each window that opens later. */
  show(element: ReactNode, { staysOnTop = false } = {}): Overlay {
    lastId += 1;
    const id = lastId;
    useOverlayStore.setState(({ shown }) => ({ shown: [...shown, { id, element, staysOnTop }] }));
    return { id };
  },
  update({ id }: Overlay, element: ReactNode) {
    useOverlayStore.setState(({ shown }) => ({
      shown: shown.map((overlay) => (overlay.id === id ? { ...overlay, element } : overlay)),
    }));
  },
  hide({ id }: Overlay) {
    useOverlayStore.setState(({ shown }) => ({ shown: shown.filter((overlay) => overlay.id !== id) }));
  },
};

/**
 * Hosts and overlays share one count, so an overlay belongs to the newest host that is older than itself. When
 * that host goes, the next older one takes over.
 */
const getHost = (overlay: number, hosts: number[]) => hosts.findLast((host) => host < overlay) ?? hosts[0];

/**
 * Draws the overlays. The root has one host, and so has every dialog and sheet with a window of its own while it
 * is open, since a window hides what the root draws. What was shown before stays below the window.
 */
export function OverlayHost() {
  const [host] = useState(() => {
    lastId += 1;
    return lastId;
  });
  useEffect(() => {
    useOverlayStore.setState(({ hosts }) => ({ hosts: [...hosts, host] }));
    return () => useOverlayStore.setState(({ hosts }) => ({ hosts: hosts.filter((other) => other !== host) }));
  }, [host]);

  const { shown, hosts } = useOverlayStore();
  return shown
    .filter(({ id, staysOnTop }) => getHost(staysOnTop ? Number.POSITIVE_INFINITY : id, hosts) === host)
    .map(({ id, element }) => <Fragment key={id}>{element}</Fragment>);
}
