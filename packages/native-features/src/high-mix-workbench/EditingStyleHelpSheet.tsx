/*
 * Shows a titled sheet that goes through the given styles one by one, each with its name, an
 * optional description and a link. The parent opens it through `ref`, which is passed straight on
 * to the option sheet. Pressing a link hands the whole item to `onCasePress`, so the caller
 * decides what opens. The component keeps no state of its own, and an empty `items` leaves just
 * the title.
 */
import type { Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import type { EditingTechniqueItem } from '../core/api/creationConfigApi';
import { useNativeFeaturesTheme } from '../core/config';
import type { SheetHandle } from '../core/config.types';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { OptionSheet } from '../creation-settings/sheets/OptionSheet';

type EditingStyleHelpSheetProps = {
  ref?: Ref<SheetHandle>;
  /**
   * Each `value` serves as the React key of its block, so the values must be unique within the
   * list.
   */
  items: readonly EditingTechniqueItem[];
  onCasePress: (item: EditingTechniqueItem) => void;
};

/** Explains the editing styles, each with an example video. */
export function EditingStyleHelpSheet({ ref, items, onCasePress }: EditingStyleHelpSheetProps) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  // Blocks after the first get the `line` style, so a divider stands between blocks and not above
  // the first one. An empty description renders no text element, as even an empty one would add
  // another gap to the block.
  return (
    <OptionSheet ref={ref} title="剪辑风格">
      <ScrollView showsVerticalScrollIndicator={false} style={styles.list} contentContainerStyle={styles.content}>
        {items.map((item, index) => (
          <View key={item.value} style={[styles.item, index > 0 && styles.line]}>
            <View style={styles.heading}>
              <View style={[styles.bar, { backgroundColor: primaryTextColor }]} />
              <Text style={styles.name}>{item.name}</Text>
            </View>
            {item.description ? <Text style={styles.description}>{item.description}</Text> : null}
            <PressableDebounce
              accessibilityRole="link"
              accessibilityLabel={`查看${item.name}案例视频`}
              hitSlop={rpx(12)}
              style={styles.link}
              onPress={() => onCasePress(item)}
            >
              <Text style={[styles.linkText, { color: primaryTextColor }]}>查看案例视频 ›</Text>
            </PressableDebounce>
          </View>
        ))}
      </ScrollView>
    </OptionSheet>
  );
}

/**
 * `list` may shrink but not grow: it is as high as its content when that is short, and scrolls
 * when the sheet has less room.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 1 },
  content: { paddingHorizontal: rpx(40), paddingBottom: rpx(40) },
  item: { gap: rpx(16), paddingVertical: rpx(32) },
  line: { borderTopWidth: 1, borderTopColor: COLORS.line },
  heading: { flexDirection: 'row', alignItems: 'center', gap: rpx(16) },
  bar: { width: rpx(6), height: rpx(28), borderRadius: rpx(3) },
  name: { flex: 1, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold', color: COLORS.text },
  description: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(40), color: COLORS.quietText },
  link: { alignSelf: 'flex-start' },
  linkText: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(40) },
});
