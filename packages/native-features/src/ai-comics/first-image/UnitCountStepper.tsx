import type { LucideIcon } from 'lucide-react-native';
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { ACCENT } from '../accent';

type UnitCountStepperProps = { count: number; min: number; max: number; onChange: (count: number) => void };

/** Sets the number of images of the comic. */
export const UnitCountStepper = ({ count, min, max, onChange }: UnitCountStepperProps) => (
  <View style={styles.stepper}>
    <StepButton icon={Minus} label="减少生成张数" disabled={count <= min} onPress={() => onChange(count - 1)} />
    <Text style={styles.count}>{count}</Text>
    <StepButton icon={Plus} label="增加生成张数" disabled={count >= max} onPress={() => onChange(count + 1)} />
  </View>
);

type StepButtonProps = { icon: LucideIcon; label: string; disabled: boolean; onPress: () => void };

const StepButton = ({ icon: Icon, label, disabled, onPress }: StepButtonProps) => (
  <PressableDebounce
    accessibilityRole="button"
    accessibilityLabel={label}
    disabled={disabled}
    // The user may press the button many times in a row.
    delay={0}
    hitSlop={rpx(20)}
    style={[styles.button, disabled && styles.disabled]}
    onPress={onPress}
  >
    <Icon size={rpx(30)} color={ACCENT} />
  </PressableDebounce>
);

const styles = StyleSheet.create({
  stepper: { flexDirection: 'row', alignItems: 'center' },
  button: {
    width: rpx(56),
    height: rpx(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.tile),
    backgroundColor: COLORS.raised,
  },
  disabled: { opacity: 0.4 },
  count: { minWidth: rpx(76), color: COLORS.text, fontSize: rpx(TEXT_SIZES.heading), textAlign: 'center' },
});
