import { StyleSheet, View } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { getTaskProgressConfig } from '../../components/pageConfig';
import { useNativeFeaturesTheme } from '../../core/config';
import { router } from '../../core/navigation/openPage';
import type { PagePath } from '../../core/navigation/pageRegistry';
import { rpx } from '../../core/theme/rpx';
import { useJgInnerToolsStore } from '../../home/aggregated/useJgInnerToolsStore';
import { openPortfolio } from '../../portfolio/openPortfolio';

export const RetryButton = ({ onPress }: { onPress?: () => void }) => (
  <LinearButton text="重试" width={rpx(686)} onPress={onPress} />
);

function goHome(pathname: PagePath) {
  // An open tools sheet would cover the home page.
  useJgInnerToolsStore.getState().hideVisibleSheet();
  router.dismissTo({ pathname });
}

/** `from`: the page that opened the progress page. */
export function LeaveButtons({ from }: { from: string }) {
  const { taskProgress, dialog } = useNativeFeaturesTheme();
  const { homePath, homeButtonVariant } = getTaskProgressConfig();
  const secondaryStyle = homeButtonVariant === 'secondary' && {
    colors: [taskProgress.secondaryButtonBackground, taskProgress.secondaryButtonBackground],
    textStyle: { color: dialog.secondaryButtonTextColor },
  };
  return (
    <View style={styles.row}>
      <LinearButton text="返回首页" width={rpx(332)} {...secondaryStyle} onPress={() => goHome(homePath)} />
      <LinearButton
        text="查看作品集"
        width={rpx(332)}
        // Only users who came from the portfolio keep its filters. For others a filter could hide this task.
        onPress={() => (from === 'portfolio' ? router.dismissTo({ pathname: '/(tabs)/portfolio' }) : openPortfolio())}
      />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: rpx(22) } });
