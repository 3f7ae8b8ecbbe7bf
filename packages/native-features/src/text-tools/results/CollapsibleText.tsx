import { StyleSheet, View } from 'react-native';
import { CollapseToggle, useCollapsible } from '../../components/collapsible';
import { Text } from '../../components/Text';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

const COLLAPSED_LINES = 5;
const LINE_HEIGHT = 40;

/** Shows only the first lines of a long text until the user expands it. */
export function CollapsibleText({ text }: { text: string }) {
  const { isCollapsed, measure, toggle } = useCollapsible(rpx((COLLAPSED_LINES + 0.5) * LINE_HEIGHT));
  return (
    <View>
      <Text
        selectable
        numberOfLines={isCollapsed ? COLLAPSED_LINES : undefined}
        style={styles.text}
        onLayout={isCollapsed ? undefined : measure}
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
