import { StyleSheet } from 'react-native';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type ListFooterProps = {
  /** From `usePagedList`. */
  list: { isLoadingMore: boolean; hasMoreFailed: boolean; hasMore: boolean; retry: () => void };
  /** Shown if there are more items. */
  moreHint?: string;
  endHint?: string;
};

/** Below the items of a paged list: shows whether more items are loading, failed to load, or exist. */
export function ListFooter({ list, moreHint = '', endHint = '暂时没有更多了' }: ListFooterProps) {
  if (list.isLoadingMore) return <Text style={styles.hint}>加载中...</Text>;
  if (!list.hasMoreFailed) return <Text style={styles.hint}>{list.hasMore ? moreHint : endHint}</Text>;
  return (
    <PressableDebounce accessibilityRole="button" onPress={list.retry}>
      <Text style={[styles.hint, styles.failed]}>加载失败，点击重试</Text>
    </PressableDebounce>
  );
}

const styles = StyleSheet.create({
  hint: {
    paddingVertical: rpx(28),
    color: COLORS.dimText,
    fontSize: rpx(TEXT_SIZES.note),
    lineHeight: rpx(34),
    textAlign: 'center',
  },
  failed: { color: COLORS.accent },
});
