import { StyleSheet, View } from 'react-native';
import type { TouchWatchProps } from './TouchWatch.types';

/** Whoever types on a phone has touched a field before. */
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
