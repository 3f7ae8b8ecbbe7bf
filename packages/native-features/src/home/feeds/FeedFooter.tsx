import { Text } from '../../components/Text';
import { useResponsiveStyles } from '../../core/responsive';

type FeedFooterProps = { isLoadingMore: boolean; hasMore: boolean };

export function FeedFooter({ isLoadingMore, hasMore }: FeedFooterProps) {
  const styles = useResponsiveStyles(createStyles);
  if (isLoadingMore) return <Text style={styles.hint}>加载中...</Text>;
  return hasMore ? null : <Text style={styles.hint}>暂时没有更多了</Text>;
}

const createStyles = ({ rpxLocked: rpx }: { rpxLocked: (length: number) => number }) => ({
  hint: { paddingVertical: rpx(30), fontSize: rpx(24), textAlign: 'center' as const, color: '#999' },
});
