import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { PressableDebounce, type PressableDebounceProps } from './PressableDebounce';
import { toggleButtonProps } from './toggleButton';

type OptionCellProps = Pick<PressableDebounceProps, 'accessibilityLabel' | 'disabled'> & {
  isChosen: boolean;
  /** Choosing it does something at once. Others wait in a `radiogroup` for what the form does with them. */
  isButton?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** One of several choices, framed when it is the chosen one. */
export const OptionCell = ({ isChosen, isButton = false, style, children, ...touchArea }: OptionCellProps) => (
  <PressableDebounce
    {...touchArea}
    {...(isButton ? toggleButtonProps(isChosen) : { accessibilityRole: 'radio', 'aria-checked': isChosen })}
    style={[styles.cell, isChosen && styles.chosen, style]}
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
  chosen: { borderColor: COLORS.text, backgroundColor: '#2D3137' },
});
