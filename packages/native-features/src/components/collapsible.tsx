import { useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { ChevronUpIcon } from './icons';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

/** Keeps what is higher than `limit` folded until the user wants it all. */
export function useCollapsible(limit: number) {
  const [height, setHeight] = useState(0);
  const [isOpen, setOpen] = useState(false);
  const isHigh = height > limit;
  return {
    /** For the layout of the whole: what is folded can't tell. */
    measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
      setHeight(layout.height);
      if (layout.height <= limit) setOpen(false);
    },
    height,
    isFolded: isHigh && !isOpen,
    /** For a `FoldToggle`; undefined while there is nothing to fold. */
    toggle: isHigh ? { isOpen, onPress: () => setOpen(!isOpen) } : undefined,
  };
}

type FoldToggleProps = NonNullable<ReturnType<typeof useCollapsible>['toggle']> & {
  openText?: string;
  style?: StyleProp<ViewStyle>;
};

export const CollapseToggle = ({ isOpen, onPress, openText = '展开', style }: FoldToggleProps) => (
  <PressableDebounce
    accessibilityRole="button"
    aria-expanded={isOpen}
    hitSlop={rpx(12)}
    style={[styles.toggle, style]}
    onPress={onPress}
  >
    <Text style={styles.label}>{isOpen ? '收起' : openText}</Text>
    <ChevronUpIcon width={rpx(32)} height={rpx(33)} style={!isOpen && styles.down} />
  </PressableDebounce>
);

const styles = StyleSheet.create({
  toggle: { height: rpx(64), flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: rpx(4) },
  label: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small) },
  down: { transform: [{ rotate: '180deg' }] },
});
