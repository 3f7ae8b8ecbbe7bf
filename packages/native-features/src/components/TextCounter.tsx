import Trash from 'lucide-react-native/icons/trash-2';
import { StyleSheet, View } from 'react-native';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { useStableCallback } from '../core/utils/useStableCallback';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';
import { WARNING_COLOR } from './Warning';

type TextCounterProps = {
  text: string;
  /** Default: all characters of `text`. */
  length?: number;
  limit: number;
  /** Names the text for screen readers. */
  name: string;
  onClear: () => void;
};

/** The length of a long text, and a button that clears it. */
export function TextCounter({ text, length = text.length, limit, name, onClear }: TextCounterProps) {
  // The button only depends on these two values, so it does not render again on every keystroke.
  const isEmpty = text === '';
  const clear = useStableCallback<void>(onClear);
  return (
    <View style={styles.row}>
      {isEmpty ? null : (
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel={`清空${name}`}
          hitSlop={rpx(20)}
          onPress={clear}
        >
          <Trash size={rpx(30)} color={COLORS.softText} />
        </PressableDebounce>
      )}
      <TextLength length={length} limit={limit} />
    </View>
  );
}

export const TextLength = ({ length, limit }: { length: number; limit: number }) => (
  <Text style={[styles.counter, length > limit && styles.tooLong]}>
    {length}/{limit}
  </Text>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(16), marginLeft: 'auto' },
  counter: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.badge) },
  tooLong: { fontWeight: 'bold', color: WARNING_COLOR },
});
