import { StyleSheet, View } from 'react-native';
import type { TouchListenerProps } from './TouchListener.types';

/** Ignores keys, as on a phone the user touches a field before typing. */
export const TouchListener = ({ onTouch, children }: TouchListenerProps) => (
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
