import { type Overlay, overlays } from 'native-features/src/components/overlays/overlays';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

let current: Overlay | null = null;

/** Covers the whole app with the outline of a page that still loads. There is one at most. */
export const skeletonManager = {
  show(skeleton: ReactElement) {
    const former = current;
    current = overlays.show(<View style={[StyleSheet.absoluteFill, styles.layer]}>{skeleton}</View>);
    // Last, so that nothing shows between the two.
    if (former) overlays.hide(former);
  },
  hide() {
    if (current) overlays.hide(current);
    current = null;
  },
};

const styles = StyleSheet.create({ layer: { zIndex: 999 } });
