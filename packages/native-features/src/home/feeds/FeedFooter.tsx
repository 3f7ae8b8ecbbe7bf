import { Text } from '../../components/Text';
import { useResponsiveStyles } from '../../core/responsive';

type FeedFooterProps = {
  isLoadingMore: boolean;
  hasMore: boolean;
  /** Says how to get more. */
  moreHint?: string;
};

/** The end of a list that loads page by page. */
export function FeedFooter({ isLoadingMore, hasMore, moreHint = '' }: FeedFooterProps) {
  const styles = useStyles();
  if (isLoadingMore) return <Text style={styles.hint}>加载中...</Text>;
  return <Text style={styles.hint}>{hasMore ? moreHint : '暂时没有更多了'}</Text>;
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx }) => ({
    hint: { paddingVertical: rpx(30), fontSize: rpx(24), lineHeight: rpx(33), textAlign: 'center', color: '#999' },
  }));
