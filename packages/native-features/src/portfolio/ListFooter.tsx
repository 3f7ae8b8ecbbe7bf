import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '../components/Text';
import { rpx } from './portfolioMetrics';
import { usePortfolioStore } from './usePortfolioStore';

function getHint(isLoadingMore: boolean, hasMore: boolean) {
  if (isLoadingMore) return '加载中...';
  return hasMore ? '上拉加载更多' : '仅展示最近30天的记录';
}

/** Reaches below the bar that lies over the end of the list. */
export function ListFooter({ dataLength, hasMore }: { dataLength: number; hasMore: boolean }) {
  const { bottom } = useSafeAreaInsets();
  const isEditing = usePortfolioStore((state) => state.isEditing);
  const isLoadingMore = usePortfolioStore(({ lists }) =>
    Object.values(lists).some((list) => (list?.load?.page ?? 0) > 1),
  );
  return (
    <View style={[styles.footer, { paddingBottom: rpx(isEditing ? 150 : 170) + bottom }]}>
      {dataLength > 0 ? <Text style={styles.hint}>{getHint(isLoadingMore, hasMore)}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { alignItems: 'center', paddingTop: rpx(16) },
  hint: { color: 'rgba(255, 255, 255, 0.5)', fontSize: rpx(24), lineHeight: rpx(40) },
});
