import X from 'lucide-react-native/icons/x';
import { StyleSheet } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

/** A cross in the corner of an image or a video. */
export const RemoveButton = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <PressableDebounce
    accessibilityRole="button"
    accessibilityLabel={label}
    hitSlop={rpx(16)}
    onPress={onPress}
    style={styles.button}
  >
    <X size={rpx(26)} color={COLORS.text} strokeWidth={3} />
  </PressableDebounce>
);

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: rpx(44),
    height: rpx(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.selected,
  },
});
