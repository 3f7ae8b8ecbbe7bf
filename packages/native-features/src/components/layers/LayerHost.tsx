import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { findBlockingLayer, getVisibleLayers, useLayerStore } from '../../core/navigation/layers';
import { PageKeyContext, usePagesInFront } from '../../core/navigation/navigationStack';

/** Renders the pages and the layers above them. A layer is hidden while another page covers its own page. */
export function LayerHost({ children }: { children?: ReactNode }) {
  const layers = useLayerStore((state) => state.layers);
  const pages = usePagesInFront();
  const visibleLayers = getVisibleLayers(layers, pages);
  const blockingIndex = findBlockingLayer(layers, pages);
  return (
    <>
      <View {...getAccessibilityProps(blockingIndex < 0)} style={styles.pages}>
        {children}
      </View>
      {layers.map((layer, index) =>
        layer.element ? (
          <View
            key={layer.id}
            {...getAccessibilityProps(index >= blockingIndex)}
            pointerEvents="box-none"
            style={visibleLayers.includes(layer) ? StyleSheet.absoluteFill : styles.covered}
          >
            <PageKeyContext value={layer.page}>{layer.element}</PageKeyContext>
          </View>
        ) : null,
      )}
    </>
  );
}

/** Hides covered content from the screen readers of phones. Browsers use `aria-modal` for that. */
const getAccessibilityProps = (isReachable: boolean) =>
  ({
    importantForAccessibility: isReachable ? 'auto' : 'no-hide-descendants',
    accessibilityElementsHidden: !isReachable,
    // Otherwise Android removes the wrapper, and recreates all its children when these properties change.
    collapsable: false,
  }) as const;

const styles = StyleSheet.create({ pages: { flex: 1 }, covered: { display: 'none' } });
