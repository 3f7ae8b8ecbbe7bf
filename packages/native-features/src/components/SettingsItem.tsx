import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useNativeFeaturesTheme } from '../core/config';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { ChevronRightIcon } from './icons';
import { overridable } from './overrides';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type SettingsItemProps = {
  title?: string;
  rightTxt?: string;
  hideBorderBottom?: boolean;
  /** Only the right part of the row reacts to presses. */
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

export const SettingsItem = overridable('SettingsItem', DefaultSettingsItem);

function DefaultSettingsItem({
  title = '',
  rightTxt = '',
  hideBorderBottom = false,
  onPress,
  containerStyle,
}: SettingsItemProps) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  return (
    <View style={[styles.row, hideBorderBottom && styles.withoutLine, containerStyle]}>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={`${title}${rightTxt}`}
        hitSlop={rpx(12)}
        onPress={onPress}
        style={styles.right}
      >
        <Text numberOfLines={1} style={[styles.value, { color: primaryTextColor }]}>
          {rightTxt}
        </Text>
        <ChevronRightIcon width={rpx(9)} height={rpx(16)} color="#6A6F77" style={styles.chevron} />
      </PressableDebounce>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: rpx(100),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: rpx(15),
    borderBottomWidth: 1,
    borderBottomColor: COLORS.line,
  },
  withoutLine: { borderBottomWidth: 0 },
  title: { width: rpx(200), fontSize: rpx(TEXT_SIZES.label), color: COLORS.text },
  right: {
    flex: 1,
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: rpx(15),
  },
  value: { flexShrink: 1, fontSize: rpx(TEXT_SIZES.label) },
  chevron: { flexShrink: 0 },
});
