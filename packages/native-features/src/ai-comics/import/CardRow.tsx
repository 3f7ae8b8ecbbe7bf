import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { rpx } from '../../core/rpx';

/** How far the form keeps off the sides. The cards pass below the screen's edge all the same. */
export const SIDE = rpx(30);

export const CardRow = ({ children }: { children: ReactNode }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.row} contentContainerStyle={styles.cards}>
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  row: { flexGrow: 0, marginHorizontal: -SIDE },
  cards: { gap: rpx(16), paddingHorizontal: SIDE },
});
