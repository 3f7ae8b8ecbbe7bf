import { Image } from 'expo-image';
import { router } from 'expo-router';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goToLogin } from '../account/loginGate';
import emptyPicture from '../assets/images/ic_empty.webp';
import failedPicture from '../assets/images/ic_failed.webp';
import { LinearButton } from '../components/LinearButton';
import { LoadingIndicator } from '../components/loading/LoadingIndicator';
import { Text } from '../components/Text';
import { rpx } from '../core/rpx';
import { claimFeedVideos } from './claimFeedVideos';
import { ListSource } from './portfolioTabs';
import { type PortfolioList, usePortfolioStore } from './usePortfolioStore';

const HEADER_AND_TAB_BAR = 272;
const SECONDARY = ['#303136'];

type EmptyListProps = {
  outcome: PortfolioList['outcome'];
  source: ListSource;
  /** The tab with the tools that would fill the list. */
  homeTab: number;
};

/** In the place of the works, and as high, so that it can be pulled down like them. */
export function EmptyList({ outcome, source, homeTab }: EmptyListProps) {
  const { top, bottom } = useSafeAreaInsets();
  const minHeight = useWindowDimensions().height - top - bottom - rpx(HEADER_AND_TAB_BAR);
  if (outcome === 'none')
    return (
      <View style={[styles.view, { minHeight }]}>
        <LoadingIndicator style={styles.loading} />
      </View>
    );
  const hasFailed = outcome === 'failed';
  const create = () => router.replace({ pathname: '/', params: { tab: homeTab } });
  return (
    <View style={[styles.view, { minHeight }]}>
      {hasFailed ? (
        <>
          <Image source={failedPicture} style={styles.picture} />
          <Text style={styles.prompt}>加载失败，请检查网络</Text>
          <LinearButton text="重新加载" onPress={() => usePortfolioStore.getState().reload('change')} />
        </>
      ) : (
        <Image source={emptyPicture} accessibilityLabel="暂无作品" style={styles.picture} />
      )}
      <LinearButton
        {...(source === ListSource.FED
          ? { text: '去领取', onPress: claimFeedVideos }
          : { text: '去创作', onPress: create })}
        colors={hasFailed ? SECONDARY : undefined}
      />
    </View>
  );
}

export const SignInPrompt = () => (
  <View style={[styles.view, styles.signIn]}>
    <Image source={emptyPicture} style={styles.picture} />
    <Text style={styles.prompt}>登录后可查看您的作品集</Text>
    <LinearButton text="去登录" onPress={() => goToLogin()} />
  </View>
);

const styles = StyleSheet.create({
  view: { alignItems: 'center', paddingTop: rpx(120), gap: rpx(32) },
  signIn: { flex: 1 },
  loading: { width: rpx(120), height: rpx(120), marginTop: rpx(120) },
  picture: { width: rpx(320), height: rpx(240) },
  prompt: { color: 'rgba(255, 255, 255, 0.6)', fontSize: rpx(28), lineHeight: rpx(40) },
});
