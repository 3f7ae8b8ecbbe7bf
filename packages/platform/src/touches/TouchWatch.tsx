import { StyleSheet, View } from 'react-native';
import type { TouchWatchProps } from './TouchWatch.types';

/** Ignores keys, as on a phone the user touches a field before typing. */
export const TouchWatch = ({ onTouch, children }: TouchWatchProps) => (
  <View
    style={styles.area}
    onStartShouldSetResponderCapture={() => {
      onTouch();
      return false;
    }}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({ area: { flex: 1 } });
