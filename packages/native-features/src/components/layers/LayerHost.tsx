import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { findBlockingLayer, getVisibleLayers, useLayerStore } from '../../core/navigation/layers';
import { OwnPage, usePagesInFront } from '../../core/navigation/navigationStack';

/** Draws the pages and what lies above them. Under a page that covers its own, a layer waits unseen. */
export function LayerHost({ children }: { children?: ReactNode }) {
  const layers = useLayerStore((state) => state.layers);
  const pages = usePagesInFront();
  const shown = getVisibleLayers(layers, pages);
  const cover = findBlockingLayer(layers, pages);
  return (
    <>
      <View {...readable(cover < 0)} style={styles.pages}>
        {children}
      </View>
      {layers.map((layer, place) =>
        layer.element ? (
          <View
            key={layer.id}
            {...readable(place >= cover)}
            pointerEvents="box-none"
            style={shown.includes(layer) ? StyleSheet.absoluteFill : styles.covered}
          >
            <OwnPage value={layer.page}>{layer.element}</OwnPage>
          </View>
        ) : null,
      )}
    </>
  );
}

/** Whether a phone's screen reader reaches what a view holds. Browsers know it from `aria-modal`. */
const readable = (isReadable: boolean) =>
  ({
    importantForAccessibility: isReadable ? 'auto' : 'no-hide-descendants',
    accessibilityElementsHidden: !isReadable,
    // Android would leave out a view that only holds others, and build all of them anew when it comes to matter.
    collapsable: false,
  }) as const;

const styles = StyleSheet.create({ pages: { flex: 1 }, covered: { display: 'none' } });
