import { StyleSheet } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type ReloadFailedProps = {
  /** As `useLongList` gives it. */
  list: { hasReloadFailed: boolean; retry: () => void };
  /** What covers the top of the list. */
  top?: number;
};

/** Lies over the top of a list whose items may be out of date. */
export const ReloadFailed = ({ list, top = 0 }: ReloadFailedProps) =>
  list.hasReloadFailed ? (
    <PressableDebounce
      accessibilityRole="button"
      hitSlop={rpx(16)}
      style={[styles.line, { top: top + rpx(16) }]}
      onPress={list.retry}
    >
      <Text style={styles.text}>更新失败，点击重试</Text>
    </PressableDebounce>
  ) : null;

const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: rpx(28),
    paddingVertical: rpx(14),
    borderRadius: rpx(RADII.sheet),
    backgroundColor: COLORS.chosen,
  },
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
});
