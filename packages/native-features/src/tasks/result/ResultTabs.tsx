import { LinearGradient } from 'expo-linear-gradient';
import { Linking, StyleSheet, View } from 'react-native';
import { getGradientStops } from '../../components/LinearButton';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { getVideoResultConfig } from '../../core/config';
import { LONG_DEBOUNCE_MS } from '../../core/navigation/pressFilter';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';

const BORDER_GRADIENT = ['#E25EFF', '#5436FE', '#3CEBFF'];

/** Buttons at the right edge of a finished video. */
export const ResultTabs = ({ backfillUrl, onRate }: { backfillUrl: string; onRate: () => void }) => (
  <View style={styles.column}>
    {backfillUrl ? (
      <ResultTab text="回填视频" onPress={() => Linking.openURL(backfillUrl).catch(() => showToast('打开链接失败'))} />
    ) : null}
    <ResultTab text="评价视频" onPress={onRate} />
  </View>
);

const ResultTab = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <PressableDebounce accessibilityRole="button" delay={LONG_DEBOUNCE_MS} onPress={onPress}>
    <LinearGradient
      {...getGradientStops(getVideoResultConfig().actionGradient ?? BORDER_GRADIENT)}
      style={styles.border}
    >
      <View style={styles.tab}>
        <Text style={styles.text}>{text}</Text>
      </View>
    </LinearGradient>
  </PressableDebounce>
);

const styles = StyleSheet.create({
  column: { position: 'absolute', right: 0, bottom: rpx(180), gap: rpx(20) },
  border: {
    paddingLeft: rpx(3),
    paddingVertical: rpx(3),
    borderTopLeftRadius: rpx(36),
    borderBottomLeftRadius: rpx(36),
  },
  tab: {
    height: rpx(66),
    justifyContent: 'center',
    paddingLeft: rpx(28),
    paddingRight: rpx(20),
    borderTopLeftRadius: rpx(33),
    borderBottomLeftRadius: rpx(33),
    backgroundColor: COLORS.sheet,
  },
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.small) },
});
