import { StyleSheet } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type ReloadFailedProps = {
  /** From `usePagedList`. */
  list: { hasReloadFailed: boolean; retry: () => void };
  /** Height of the bar that covers the top of the list. */
  top?: number;
};

/** Shown above the items of a list whose reload has failed. */
export const ReloadFailed = ({ list, top = 0 }: ReloadFailedProps) =>
  list.hasReloadFailed ? (
    <PressableDebounce
      accessibilityRole="button"
      hitSlop={rpx(16)}
      style={[styles.button, { top: top + rpx(16) }]}
      onPress={list.retry}
    >
      <Text style={styles.text}>更新失败，点击重试</Text>
    </PressableDebounce>
  ) : null;

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: rpx(28),
    paddingVertical: rpx(14),
    borderRadius: rpx(RADII.sheet),
    backgroundColor: COLORS.selected,
  },
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
});
