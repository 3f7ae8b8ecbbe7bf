import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { getGradientLine, getGradientStops } from '../components/LinearButton';
import { Text } from '../components/Text';
import type { AiComicConfig } from '../core/api/aiComicApi';
import { useNativeFeaturesTheme } from '../core/config';
import { COLORS, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';
import type { WizardStep } from './comicState';

const USUAL_STEPS = ['导入文章', '生成角色图', '首图预览', '生成漫画'].map((step_name, step_id) => ({
  step_id,
  step_name,
}));

/** All steps of the wizard, and how far the comic has come. */
export function StepHeader({ steps = [], current }: { steps?: AiComicConfig['steps']; current: WizardStep }) {
  const { primaryGradient } = useNativeFeaturesTheme().button;
  const shown = steps.length > 0 ? [...steps].sort((one, other) => one.step_id - other.step_id) : USUAL_STEPS;
  return (
    <View style={styles.row}>
      {shown.map(({ step_id, step_name }) => (
        <Text
          key={step_id}
          numberOfLines={1}
          aria-current={step_id === current ? 'step' : undefined}
          style={[styles.step, step_id === current && styles.current]}
        >
          {step_name}
        </Text>
      ))}
      <LinearGradient
        {...getGradientLine(180)}
        {...getGradientStops(primaryGradient)}
        style={[styles.bar, { width: `${Math.min(100, ((current + 1) / shown.length) * 100)}%` }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: rpx(84),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: rpx(2),
    borderBottomColor: COLORS.line,
  },
  step: {
    flex: 1,
    color: COLORS.quietText,
    fontSize: rpx(TEXT_SIZES.small),
    lineHeight: rpx(37),
    textAlign: 'center',
  },
  current: { color: COLORS.text, fontWeight: 'bold' },
  bar: { position: 'absolute', left: 0, bottom: rpx(-2), height: rpx(8), borderRadius: rpx(4) },
});
