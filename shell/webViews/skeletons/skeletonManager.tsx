import { layers } from 'native-features/src/core/navigation/layers';
import type { ReactElement } from 'react';

let current: number | undefined;

/** Covers the page in front, and the tab bar, with the outline of a page that still loads. There is one at most. */
export const skeletonManager = {
  show(skeleton: ReactElement) {
    const former = current;
    current = layers.show({ element: skeleton });
    // Last, so that nothing shows between the two.
    layers.hide(former);
  },
  hide() {
    layers.hide(current);
    current = undefined;
  },
};
