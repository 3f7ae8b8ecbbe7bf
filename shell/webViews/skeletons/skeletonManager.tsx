import { layers } from 'native-features/src/core/navigation/layers';
import type { ReactElement } from 'react';

let current: number | undefined;

/** Covers the page in front, and the tab bar, with a skeleton while a page loads. Only one shows at a time. */
export const skeletonManager = {
  show(skeleton: ReactElement) {
    const previous = current;
    current = layers.show({ element: skeleton });
    // The previous skeleton is hidden last, so that the page doesn't flash up in between.
    layers.hide(previous);
  },
  hide() {
    layers.hide(current);
    current = undefined;
  },
};
