import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { BottomSheet } from '../../components/sheets/BottomSheet';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { ACCENT } from '../accent';

type BackAdjustSheetProps = { ref: Ref<SheetHandle>; onBackToCharacters: () => void; onBackToSettings: () => void };

/** Lets the user return to an earlier step, to change the characters or the style. */
export function BackAdjustSheet({ ref, onBackToCharacters, onBackToSettings }: BackAdjustSheetProps) {
  const { sheet, hide } = useForwardedSheet(ref);
  const options = [
    {
      title: '修改角色',
      hint: '画风不变，重新确认角色后再生成首图',
      action: '进入角色页',
      onSelect: onBackToCharacters,
    },
    {
      title: '修改画风或比例',
      hint: '需重新生成角色图，再进入首图预览',
      action: '返回设置页',
      onSelect: onBackToSettings,
    },
  ];
  return (
    <BottomSheet ref={sheet} title="返回调整">
      <View style={styles.options}>
        {options.map(({ title, hint, action, onSelect }) => (
          <PressableDebounce
            key={title}
            accessibilityRole="button"
            style={styles.option}
            onPress={() => {
              hide();
              onSelect();
            }}
          >
            <View style={styles.texts}>
              <Text style={styles.title}>{title}</Text>
              <Text style={styles.hint}>{hint}</Text>
            </View>
            <Text style={styles.action}>{action}</Text>
            <ChevronRight size={rpx(28)} color={ACCENT} />
          </PressableDebounce>
        ))}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  options: { gap: rpx(20), paddingHorizontal: rpx(30), paddingBottom: rpx(40) },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: rpx(24),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  texts: { flex: 1, gap: rpx(6), marginRight: rpx(16) },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42) },
  hint: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
  action: { color: ACCENT, fontSize: rpx(TEXT_SIZES.small) },
});
