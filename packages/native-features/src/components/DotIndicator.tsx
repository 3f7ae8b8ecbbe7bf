import { StyleSheet, View } from 'react-native';
import { RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { overridable } from './overrides';

export const DotIndicator = overridable('DotIndicator', DefaultDotIndicator);

function DefaultDotIndicator({ total, currentIndex }: { total: number; currentIndex: number }) {
  return (
    <View style={styles.row}>
      {Array.from({ length: total }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the dots never change order
        <View key={index} style={[styles.dot, index === currentIndex && styles.current]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: rpx(8), marginTop: rpx(16), marginBottom: rpx(30) },
  dot: { width: rpx(10), height: rpx(10), borderRadius: rpx(RADII.pill), backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  current: { backgroundColor: '#fff' },
});
