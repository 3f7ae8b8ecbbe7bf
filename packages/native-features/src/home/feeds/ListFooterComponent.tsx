import { View } from 'react-native';
import { Text } from '../../components/Text';
import { useResponsiveStyles } from '../../core/responsive';

type ListFooterProps = { hasMore: boolean; loadingMore: boolean; dataLength: number };

function getHint({ hasMore, loadingMore }: ListFooterProps) {
  if (loadingMore) return '加载中...';
  return hasMore ? '上拉加载更多' : '暂时没有更多了';
}

export function ListFooterComponent(props: ListFooterProps) {
  const styles = useResponsiveStyles(createStyles);
  if (props.dataLength === 0) return <View style={styles.room} />;
  return <Text style={styles.hint}>{getHint(props)}</Text>;
}

const createStyles = ({ rpxLocked: rpx }: { rpxLocked: (length: number) => number }) => ({
  room: { height: rpx(40) },
  hint: { paddingVertical: rpx(20), fontSize: rpx(24), textAlign: 'center' as const, color: '#999' },
});
