import { useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { ChevronUpIcon } from './icons';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

/** Collapses content that is higher than `limit`, until the user expands it. */
export function useCollapsible(limit: number) {
  const [height, setHeight] = useState(0);
  const [isOpen, setOpen] = useState(false);
  const isCollapsible = height > limit;
  return {
    /** For `onLayout` of the whole content, not of the collapsed one. */
    measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
      setHeight(layout.height);
      if (layout.height <= limit) setOpen(false);
    },
    height,
    isCollapsed: isCollapsible && !isOpen,
    /** The properties of `CollapseToggle`. Undefined if the content is not higher than `limit`. */
    toggle: isCollapsible ? { isOpen, onPress: () => setOpen(!isOpen) } : undefined,
  };
}

type CollapseToggleProps = NonNullable<ReturnType<typeof useCollapsible>['toggle']> & {
  openText?: string;
  style?: StyleProp<ViewStyle>;
};

export const CollapseToggle = ({ isOpen, onPress, openText = '展开', style }: CollapseToggleProps) => (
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
