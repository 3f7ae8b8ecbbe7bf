import { StyleSheet, View } from 'react-native';
import { useNativeFeaturesTheme } from '../core/config';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type SectionHeadingProps = { title?: string; action?: { text: string; color?: string; onPress: () => void } };

export function SectionHeading({ title, action }: SectionHeadingProps) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  return (
    <View style={styles.row}>
      {title ? (
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      ) : null}
      {action ? (
        <PressableDebounce accessibilityRole="button" hitSlop={rpx(20)} onPress={action.onPress}>
          <Text style={[styles.action, { color: action.color ?? primaryTextColor }]}>{action.text}</Text>
        </PressableDebounce>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: rpx(24),
    paddingTop: rpx(28),
    paddingBottom: rpx(4),
  },
  title: { flex: 1, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold', color: COLORS.text },
  action: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(42) },
});
