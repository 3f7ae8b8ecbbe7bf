import { StyleSheet, View } from 'react-native';
import { CollapseToggle, useCollapsible } from '../../components/collapsible';
import { Text } from '../../components/Text';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

const LINES = 5;
const LINE_HEIGHT = 40;

/** A long text shows its first lines until the user wants them all. */
export function FoldedText({ text }: { text: string }) {
  const { isFolded, measure, toggle } = useCollapsible(rpx((LINES + 0.5) * LINE_HEIGHT));
  return (
    <View>
      <Text
        selectable
        numberOfLines={isFolded ? LINES : undefined}
        style={styles.text}
        onLayout={isFolded ? undefined : measure}
      >
        {text}
      </Text>
      {toggle ? <CollapseToggle {...toggle} openText="查看全部" style={styles.toggle} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(LINE_HEIGHT) },
  toggle: { marginBottom: -rpx(16) },
});
