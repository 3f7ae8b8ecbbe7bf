import { RootSheet, type RootSheetProps } from 'native-features/src/components/sheets/RootSheet';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The white sheet that all samples share. */
export function SampleSheet(props: Omit<RootSheetProps, 'canDragClosed' | 'topGap' | 'panelStyle' | 'handle'>) {
  const { top } = useSafeAreaInsets();
  return (
    <RootSheet
      {...props}
      canDragClosed
      topGap={top}
      panelStyle={styles.panel}
      handle={
        <View style={styles.handleZone}>
          <View style={styles.handle} />
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  panel: { backgroundColor: '#fff', borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  handleZone: { alignItems: 'center', paddingVertical: 10 },
  handle: { width: 60, height: 4, borderRadius: 2, backgroundColor: '#ccc' },
});
