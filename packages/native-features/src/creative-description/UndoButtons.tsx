import type { LucideIcon } from 'lucide-react-native';
import Redo2 from 'lucide-react-native/icons/redo-2';
import Undo2 from 'lucide-react-native/icons/undo-2';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { COLORS } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type UndoButtonsProps = { canUndo: boolean; canRedo: boolean; onStep: (by: -1 | 1) => void };

/** Phone keyboards have no undo keys. */
export const UndoButtons = ({ canUndo, canRedo, onStep }: UndoButtonsProps) =>
  canUndo || canRedo ? (
    // Keeps the keyboard open, which closes on other touches beside the text.
    <View style={styles.row} onTouchStart={(event) => event.stopPropagation()}>
      <StepButton icon={Undo2} label="撤销" disabled={!canUndo} onPress={() => onStep(-1)} />
      <StepButton icon={Redo2} label="重做" disabled={!canRedo} onPress={() => onStep(1)} />
    </View>
  ) : null;

type StepButtonProps = { icon: LucideIcon; label: string; disabled: boolean; onPress: () => void };

const StepButton = ({ icon: Icon, label, disabled, onPress }: StepButtonProps) => (
  <PressableDebounce
    accessibilityRole="button"
    accessibilityLabel={label}
    delay={0}
    disabled={disabled}
    hitSlop={rpx(16)}
    onPress={onPress}
  >
    <Icon size={rpx(36)} color={disabled ? COLORS.dimText : COLORS.text} />
  </PressableDebounce>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: rpx(36), paddingHorizontal: rpx(8) } });
