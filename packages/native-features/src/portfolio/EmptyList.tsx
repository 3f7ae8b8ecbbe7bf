import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import emptyPicture from '../assets/images/ic_empty.webp';
import { EmptyState } from '../components/EmptyState';
import { LoadFailed } from '../components/LoadFailed';
import { LoadingIndicator } from '../components/loading/LoadingIndicator';
import { router } from '../core/navigation/openPage';
import { rpx } from '../core/theme/rpx';
import { claimFeedVideos } from './claimFeedVideos';
import type { usePortfolioItems } from './portfolioQuery';
import { ListSource } from './portfolioTabs';

const HEADER_AND_TAB_BAR = 272;

type EmptyListProps = {
  list: Pick<ReturnType<typeof usePortfolioItems>, 'status' | 'error' | 'retry'>;
  source: ListSource;
  /** Index of the home tab with the tools for this category. */
  homeTab: number;
};

/** As high as a list of tasks, so that the user can pull it to refresh. */
export function EmptyList({ list: { status, error, retry }, source, homeTab }: EmptyListProps) {
  const { top, bottom } = useSafeAreaInsets();
  const minHeight = useWindowDimensions().height - top - bottom - rpx(HEADER_AND_TAB_BAR);
  const openTools = () => router.replace({ pathname: '/', params: { tab: homeTab } });
  return (
    <View style={{ minHeight }}>
      {status === 'loading' ? <LoadingIndicator style={styles.loading} /> : null}
      {status === 'failed' ? <LoadFailed error={error} onRetry={retry} /> : null}
      {status === 'ready' ? (
        <EmptyState
          picture={emptyPicture}
          title="暂无作品"
          action={
            source === ListSource.FEED
              ? { text: '去领取', onPress: claimFeedVideos }
              : { text: '去创作', onPress: openTools }
          }
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  loading: { width: rpx(120), height: rpx(120), marginTop: rpx(240), alignSelf: 'center' },
});
