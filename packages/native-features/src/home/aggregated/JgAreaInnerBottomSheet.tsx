import type { Ref } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CoverPicture } from '../../components/CoverPicture';
import { PressableDebounce } from '../../components/PressableDebounce';
import { RootSheet } from '../../components/sheets/RootSheet';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { bang } from '../../core/reports/bang';
import { chunkIntoRows } from '../../core/theme/chunkIntoRows';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveStrategies, useResponsiveStyles } from '../../core/theme/responsive';
import type { HomeV2Item, HomeV2Section } from '../homeV2Data';
import { getItemKey } from './categoryEvents';
import { navigateFromHomeV2Item, opensTemplateTab } from './navigateFromHomeV2Item';

const COLUMNS = 4;
const HEIGHT_SHARE = 0.9;

type JgAreaInnerBottomSheetProps = {
  ref?: Ref<SheetHandle>;
  categories: HomeV2Section[];
  /** Called before an item opens a page above the sheet. The sheet can stay open below that page. */
  onBeforeItemNavigate?: () => void;
};

/** All tools, by category. */
export function JgAreaInnerBottomSheet({ ref, categories, onBeforeItemNavigate }: JgAreaInnerBottomSheetProps) {
  const { height } = useResponsiveStrategies().window;
  const styles = useSheetStyles();

  function open(item: HomeV2Item, categoryName: string) {
    bang({
      actionID: 'click',
      type: 'list',
      pageName: 'jg_area_inner',
      column1: categoryName,
      column2: getItemKey(item),
    });
    // The template tab would open below the sheet, so the sheet has to close.
    if (!opensTemplateTab(item)) onBeforeItemNavigate?.();
    navigateFromHomeV2Item(item);
  }

  return (
    <RootSheet
      ref={ref}
      label="全部工具"
      canDragClosed
      snapPoints={[Math.round(HEIGHT_SHARE * height)]}
      panelStyle={styles.panel}
      handle={
        <View style={styles.handleZone}>
          <View style={styles.handleBar} />
        </View>
      }
    >
      <ToolList categories={categories} styles={styles} onPress={open} />
    </RootSheet>
  );
}

type ToolListProps = {
  categories: HomeV2Section[];
  styles: ReturnType<typeof useSheetStyles>;
  onPress: (item: HomeV2Item, categoryName: string) => void;
};

function ToolList({ categories, styles, onPress }: ToolListProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + styles.content.paddingBottom }]}
    >
      {categories
        .filter(({ list }) => list?.length)
        .map(({ name, list }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: names can repeat
          <View key={index} style={styles.section}>
            <Text accessibilityRole="header" style={styles.title}>
              {name}
            </Text>
            <View style={styles.rows}>
              {chunkIntoRows(list, COLUMNS).map((row, rowIndex) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: rows have no ids
                <View key={rowIndex} style={styles.row}>
                  {row.map((item, column) => (
                    <PressableDebounce
                      // biome-ignore lint/suspicious/noArrayIndexKey: items can repeat
                      key={column}
                      accessibilityRole="button"
                      style={styles.cell}
                      onPress={() => onPress(item, name)}
                    >
                      <View style={styles.iconBox}>
                        {item.cover ? (
                          <CoverPicture
                            uri={item.cover}
                            width={styles.icon.width}
                            contentFit="contain"
                            style={styles.icon}
                          />
                        ) : null}
                      </View>
                      <Text numberOfLines={2} style={styles.label}>
                        {item.name}
                      </Text>
                    </PressableDebounce>
                  ))}
                </View>
              ))}
            </View>
          </View>
        ))}
    </ScrollView>
  );
}

const useSheetStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx, width }) => {
    const colGap = rpx(12);
    const contentWidth = width - 2 * rpx(30);
    const iconSize = rpx(100 - 24);
    return {
      panel: {
        backgroundColor: COLORS.sheet,
        borderTopLeftRadius: rpx(RADII.sheet),
        borderTopRightRadius: rpx(RADII.sheet),
      },
      handleZone: { height: rpx(50), alignItems: 'center', justifyContent: 'center' },
      handleBar: {
        width: rpx(100),
        height: rpx(10),
        borderRadius: rpx(RADII.pill),
        backgroundColor: 'rgba(255, 255, 255, 0.2)',
      },
      content: { alignItems: 'center', paddingHorizontal: rpx(30), paddingBottom: rpx(32) },
      section: { width: contentWidth, marginBottom: rpx(36) },
      title: {
        marginBottom: rpx(18),
        fontSize: rpx(TEXT_SIZES.title),
        lineHeight: rpx(48),
        fontWeight: 'bold',
        color: COLORS.text,
      },
      rows: { gap: rpx(28) },
      row: { flexDirection: 'row', gap: colGap },
      cell: { width: Math.max((contentWidth - (COLUMNS - 1) * colGap) / COLUMNS, 1), alignItems: 'center' },
      iconBox: {
        width: rpx(100),
        height: rpx(100),
        alignItems: 'center',
        justifyContent: 'center',
        marginBottom: rpx(10),
        borderRadius: rpx(RADII.card),
        borderWidth: 1,
        borderColor: COLORS.line,
      },
      icon: { width: iconSize, height: iconSize, borderRadius: rpx(RADII.tile) },
      label: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(30), textAlign: 'center', color: COLORS.softText },
    };
  });
