import type Settings from 'lucide-react-native/icons/settings';
import { Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ChevronRightIcon } from '../components/icons';
import { overridable } from '../components/overrides';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type UnifiedListItem = {
  id: string;
  Icon?: typeof Settings;
  title: string;
  /** On the right, after `rightElement`. */
  value?: string;
  rightElement?: ReactNode;
  showArrow?: boolean;
  /** Without it the row is not a button. */
  onPress?: () => void;
  isHide?: boolean;
};

type UnifiedListProps = { items: UnifiedListItem[]; containerStyle?: StyleProp<ViewStyle> };

/** A panel with a group of rows. */
export const UnifiedList = overridable('UnifiedList', ({ items, containerStyle }: UnifiedListProps) => (
  <View style={[styles.panel, containerStyle]}>
    {items
      .filter(({ isHide }) => !isHide)
      .map((item, index) => (
        <Fragment key={item.id}>
          {index > 0 ? <View style={styles.line} /> : null}
          <Row {...item} />
        </Fragment>
      ))}
  </View>
));

const Row = ({ Icon, title, value, rightElement, showArrow, onPress }: UnifiedListItem) => (
  <PressableDebounce
    accessibilityRole={onPress ? 'button' : undefined}
    disabled={!onPress}
    style={styles.row}
    onPress={onPress}
  >
    {Icon ? <Icon size={rpx(40)} strokeWidth={1.7} color={COLORS.softText} /> : null}
    <Text style={styles.title}>{title}</Text>
    <View style={styles.right}>
      {rightElement}
      {value ? <Text style={styles.value}>{value}</Text> : null}
    </View>
    {showArrow ? <ChevronRightIcon width={rpx(13)} height={rpx(24)} color={COLORS.dimText} /> : null}
  </PressableDebounce>
);

const styles = StyleSheet.create({
  panel: { borderRadius: rpx(RADII.sheet), backgroundColor: COLORS.panel },
  line: { height: StyleSheet.hairlineWidth, marginHorizontal: rpx(30), backgroundColor: COLORS.glass },
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(20), minHeight: rpx(100), paddingHorizontal: rpx(30) },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label) },
  right: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: rpx(12) },
  value: {
    flexShrink: 1,
    color: COLORS.quietText,
    fontSize: rpx(TEXT_SIZES.body),
    lineHeight: rpx(40),
    textAlign: 'right',
  },
});
