import type { Ref } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, StyleSheet } from 'react-native';
import { rpx } from '../core/theme/rpx';

/** A few things side by side. In a page with the usual margins they scroll to the edges of the screen. */
export const HorizontalScroll = (props: ScrollViewProps & { ref?: Ref<ScrollViewInstance> }) => (
  <ScrollView
    horizontal
    // A press counts at once, even while something is typed beside it.
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    style={styles.row}
    contentContainerStyle={styles.content}
    {...props}
  />
);

const SIDE = rpx(30);

const styles = StyleSheet.create({
  row: { flexGrow: 0, marginHorizontal: -SIDE },
  content: { gap: rpx(16), paddingHorizontal: SIDE },
});
