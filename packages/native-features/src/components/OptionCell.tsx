import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { PressableDebounce, type PressableDebounceProps } from './PressableDebounce';
import { toggleButtonProps } from './toggleButton';

type OptionCellProps = Pick<PressableDebounceProps, 'accessibilityLabel' | 'disabled'> & {
  isSelected: boolean;
  /** A press has an immediate effect. By default the cell is a radio button, for use in a `radiogroup`. */
  isButton?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** One of several options. The selected one has a border. */
export const OptionCell = ({ isSelected, isButton = false, style, children, ...pressableProps }: OptionCellProps) => (
  <PressableDebounce
    {...pressableProps}
    {...(isButton ? toggleButtonProps(isSelected) : { accessibilityRole: 'radio', 'aria-checked': isSelected })}
    style={[styles.cell, isSelected && styles.selected, style]}
  >
    {children}
  </PressableDebounce>
);

const styles = StyleSheet.create({
  cell: {
    borderWidth: rpx(3),
    borderColor: 'transparent',
    borderRadius: rpx(RADII.card),
    backgroundColor: '#2A2E36',
  },
  selected: { borderColor: COLORS.text, backgroundColor: '#2D3137' },
});
