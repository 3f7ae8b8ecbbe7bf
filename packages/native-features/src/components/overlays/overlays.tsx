import { Fragment, type ReactNode, useEffect, useState } from 'react';
import { create } from 'zustand';

/** The handle of an element shown above the pages. */
export type Overlay = { id: number };

type OverlayStore = { shown: { id: number; element: ReactNode }[]; hosts: number[] };

const useOverlayStore = create<OverlayStore>()(() => ({ shown: [], hosts: [] }));
let lastId = 0;

/** Elements that any code can put above everything else, without a page that mounts them. */
export const overlays = {
  show(element: ReactNode): Overlay {
    lastId += 1;
    const id = lastId;
    useOverlayStore.setState(({ shown }) => ({ shown: [...shown, { id, element }] }));
    return { id };
  },
  update({ id }: Overlay, element: ReactNode) {
    useOverlayStore.setState(({ shown }) => ({
      shown: shown.map((overlay) => (overlay.id === id ? { id, element } : overlay)),
    }));
  },
  hide({ id }: Overlay) {
    useOverlayStore.setState(({ shown }) => ({ shown: shown.filter((overlay) => overlay.id !== id) }));
  },
};

/**
 * Draws the overlays. The root has one host, and so has every dialog and sheet while it is open: the newest
 * one draws, since a window of the system would hide what lies below it.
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

  const isNewest = useOverlayStore(({ hosts }) => hosts.at(-1) === host);
  const shown = useOverlayStore((state) => state.shown);
  return isNewest ? shown.map(({ id, element }) => <Fragment key={id}>{element}</Fragment>) : null;
}
