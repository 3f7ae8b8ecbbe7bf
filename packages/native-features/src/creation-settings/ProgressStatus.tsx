import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { getGradientStops } from '../components/LinearButton';
import { overridable } from '../components/overrides';
import { Text } from '../components/Text';
import { useNativeFeaturesTheme } from '../core/config';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

const STEPS = ['导入剧集', 'AI 提取', '角色设置', '高燃混剪', '合成'];
const HEIGHT = 4;
/** Lengthens the bar, so that it ends below the name of the current step. */
const BAR_STRETCH = 1.05;

type ProgressBarProps = { progress: number; fillColors: readonly string[] };

const ProgressBar = ({ progress, fillColors }: ProgressBarProps) => (
  <View style={styles.bar}>
    <LinearGradient
      {...getGradientStops(fillColors)}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={{ width: `${progress * 100}%`, height: HEIGHT }}
    />
    <View style={styles.track} />
  </View>
);

type ProgressStatusProps = {
  /** The current step, counted from 1. */
  status: number;
  labels?: readonly string[];
  /** Gives all names the same width. The bar then ends at the edge of the current step. */
  equalColumns?: boolean;
};

/** Shows which step of a tool the page belongs to. */
export const ProgressStatus = overridable('ProgressStatus', DefaultProgressStatus);

function DefaultProgressStatus({ status, labels = STEPS, equalColumns = false }: ProgressStatusProps) {
  const { primaryGradient } = useNativeFeaturesTheme().button;
  const progress = status / labels.length;
  return (
    <View>
      <View style={[styles.names, !equalColumns && styles.spreadNames]}>
        {labels.map((label, index) => {
          const isCurrent = index + 1 === status;
          return (
            <Text
              key={label}
              numberOfLines={1}
              aria-current={isCurrent ? 'step' : undefined}
              style={[styles.name, equalColumns && styles.column, isCurrent && styles.currentName]}
            >
              {label}
            </Text>
          );
        })}
      </View>
      <ProgressBar progress={equalColumns ? progress : progress * BAR_STRETCH} fillColors={primaryGradient} />
    </View>
  );
}

const styles = StyleSheet.create({
  names: { flexDirection: 'row', paddingVertical: rpx(20) },
  spreadNames: { justifyContent: 'space-between', paddingHorizontal: rpx(20) },
  name: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36), color: 'rgba(255,255,255,0.6)' },
  column: { flex: 1, textAlign: 'center' },
  currentName: { fontWeight: 'bold', color: COLORS.text },
  bar: {
    width: '100%',
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 5,
    overflow: 'hidden',
  },
  track: { flex: 1, height: HEIGHT * 0.38, backgroundColor: COLORS.line },
});
