import { useEffect, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { overlays } from '../overlays/overlays';
import { globalLoadingStore } from './GlobalLoading';
import { LoadingOverlay } from './LoadingOverlay';

/** Shows the cards of `GlobalLoading`, also above dialogs and sheets that are open. */
export function GlobalLoadingHost() {
  useEffect(() => {
    const layer = overlays.show(<GlobalLoadingLayer />, { staysOnTop: true });
    return () => overlays.hide(layer);
  }, []);
  return null;
}

function GlobalLoadingLayer() {
  const card = useSyncExternalStore(globalLoadingStore.subscribe, globalLoadingStore.getSnapshot);
  return (
    <View
      collapsable={false}
      pointerEvents={card ? 'box-none' : 'none'}
      style={[StyleSheet.absoluteFill, styles.layer]}
    >
      {card ? <LoadingOverlay {...card} contentContainerStyle={undefined} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({ layer: { zIndex: 10000, elevation: 10000 } });
