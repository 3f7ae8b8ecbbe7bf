import type { Ref } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, StyleSheet } from 'react-native';
import { rpx } from '../core/theme/rpx';

/** Cancels the default margins of a page, so that its content scrolls to the edges of the screen. */
export const HorizontalScroll = (props: ScrollViewProps & { ref?: Ref<ScrollViewInstance> }) => (
  <ScrollView
    horizontal
    // By default, the first press would only close the keyboard.
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    style={styles.row}
    contentContainerStyle={styles.content}
    {...props}
  />
);

const PAGE_MARGIN = rpx(30);

const styles = StyleSheet.create({
  row: { flexGrow: 0, marginHorizontal: -PAGE_MARGIN },
  content: { gap: rpx(16), paddingHorizontal: PAGE_MARGIN },
});
