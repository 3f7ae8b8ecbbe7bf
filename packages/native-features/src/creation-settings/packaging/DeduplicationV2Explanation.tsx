import { useRef } from 'react';
import { type ColorValue, StyleSheet } from 'react-native';
import { HelpIcon } from '../../components/icons';
import { LinearButton } from '../../components/LinearButton';
import { PressableDebounce } from '../../components/PressableDebounce';
import { ModalSheet } from '../../components/sheets/ModalSheet';
import { Text } from '../../components/Text';
import { getDialogsConfig } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

/** A help button that explains the packaging strategies. */
export function DeduplicationV2Explanation({ color }: { color: ColorValue }) {
  const dialog = useRef<SheetHandle>(null);
  const Dialog = getDialogsConfig().ModalSheetComponent ?? ModalSheet;
  return (
    <>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel="去重策略解释"
        hitSlop={rpx(24)}
        onPress={() => dialog.current?.show()}
      >
        <HelpIcon width={rpx(30)} height={rpx(30)} color={color} />
      </PressableDebounce>
      <Dialog ref={dialog} title="去重策略解释" showClose={false}>
        <Text style={styles.text}>
          青梧独家 AI 智能包装策略，将多个视频元素进行原子拆分和组合，实现多元深度去重和包装效果
        </Text>
        <LinearButton
          text="我知道了"
          width={rpx(480)}
          height={rpx(90)}
          style={styles.button}
          onPress={() => dialog.current?.hide()}
        />
      </Dialog>
    </>
  );
}

const styles = StyleSheet.create({
  text: { flex: 1, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(48), color: COLORS.softText },
  button: { alignSelf: 'center' },
});
