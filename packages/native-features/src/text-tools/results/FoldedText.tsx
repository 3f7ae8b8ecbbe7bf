import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChevronUpIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';

const LINES = 5;
const LINE_HEIGHT = 40;

/** A long text shows its first lines until the user wants them all. */
export function FoldedText({ text }: { text: string }) {
  const [isLong, setLong] = useState(false);
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      <Text
        selectable
        numberOfLines={isLong && !isOpen ? LINES : undefined}
        style={styles.text}
        // Only the whole text can tell. Once folded it is no longer than allowed.
        onLayout={({ nativeEvent: { layout } }) => {
          if (layout.height > rpx((LINES + 0.5) * LINE_HEIGHT)) setLong(true);
        }}
      >
        {text}
      </Text>
      {isLong ? (
        <PressableDebounce
          accessibilityRole="button"
          aria-expanded={isOpen}
          hitSlop={rpx(12)}
          style={styles.toggle}
          onPress={() => setOpen(!isOpen)}
        >
          <Text style={styles.label}>{isOpen ? '收起' : '查看全部'}</Text>
          <ChevronUpIcon width={rpx(32)} height={rpx(33)} style={!isOpen && styles.down} />
        </PressableDebounce>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(LINE_HEIGHT) },
  toggle: {
    height: rpx(64),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(4),
    marginBottom: -rpx(16),
  },
  label: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small) },
  down: { transform: [{ rotate: '180deg' }] },
});
