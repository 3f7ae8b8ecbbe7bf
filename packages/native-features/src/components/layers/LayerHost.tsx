import { StyleSheet, View } from 'react-native';
import { useLayerStore } from '../../core/layers';
import { isInFront, OwnPage, usePagesInFront } from '../../core/pagesInFront';

/** Draws what lies above the pages. Under a page that covers its own, a layer waits unseen. */
export function LayerHost() {
  const layers = useLayerStore((state) => state.layers);
  const pages = usePagesInFront();
  return layers.map(({ id, page, element }) =>
    element ? (
      <View key={id} pointerEvents="box-none" style={isInFront(page, pages) ? StyleSheet.absoluteFill : styles.covered}>
        <OwnPage value={page}>{element}</OwnPage>
      </View>
    ) : null,
  );
}

const styles = StyleSheet.create({ covered: { display: 'none' } });
