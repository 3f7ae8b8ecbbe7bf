import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

export type SelectedTagProps = { name?: string; onRemove: () => void };

/** Without a name its row stays empty, so that the text below doesn't move. */
export const SelectedTag = ({ name, onRemove }: SelectedTagProps) => (
  <View style={styles.row}>
    {name ? (
      <View style={styles.tag}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel={`取消${name}`}
          hitSlop={rpx(20)}
          onPress={onRemove}
        >
          <X size={rpx(24)} color={COLORS.text} />
        </PressableDebounce>
      </View>
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  row: { height: rpx(44), flexDirection: 'row' },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(10),
    paddingHorizontal: rpx(18),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.selected,
  },
  name: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), fontWeight: 'bold' },
});
