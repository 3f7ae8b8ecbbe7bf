import { Picture } from 'platform/src/picture/Picture';
import { type RefObject, useEffect, useState } from 'react';
import { View } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { bang } from '../../core/reports/bang';
import { chunkIntoRows } from '../../core/theme/chunkIntoRows';
import { RADII } from '../../core/theme/designTokens';
import { createResponsiveRpx, useResponsiveStyles } from '../../core/theme/responsive';
import { showToast } from '../../core/toast';
import { optimiseImg } from '../../core/utils/urls';
import type { HomeV2Item, HomeV2Section } from '../homeV2Data';
import { PageDots, PageStrip } from '../PageStrip';
import { type HomeBMetrics, useHomeBMetrics } from './homeBMetrics';
import { navigateFromHomeV2Item, type SwitchTab } from './navigateFromHomeV2Item';

const ENTRIES_PER_PAGE = 5;
/** The `clip_type` of the entry that opens the sheet of all tools. */
const ALL_TOOLS = -1;

const postEntry = (actionID: 'show' | 'click', taskType: string) => bang({ actionID, type: 'icon', column1: taskType });

type QuickEntryBarProps = {
  jgArea: HomeV2Item[];
  jgAreaInner: HomeV2Section[];
  innerToolsSheetRef: RefObject<SheetHandle | null>;
  onSwitchTab?: SwitchTab;
};

export function QuickEntryBar({ jgArea, jgAreaInner, innerToolsSheetRef, onSwitchTab }: QuickEntryBarProps) {
  const metrics = useHomeBMetrics();
  const pageWidth = metrics.windowWidth - 2 * metrics.paddingHorizontal;
  const styles = useQuickEntryStyles(metrics);
  const [current, setCurrent] = useState(0);

  const [reported] = useState(() => new Set<string>());
  useEffect(() => {
    const first = current * ENTRIES_PER_PAGE;
    for (const { clip_type = 0 } of jgArea.slice(first, first + ENTRIES_PER_PAGE)) {
      const taskType = String(clip_type);
      if (!reported.has(taskType)) postEntry('show', taskType);
      reported.add(taskType);
    }
  }, [jgArea, current, reported]);

  const pages = chunkIntoRows(jgArea, ENTRIES_PER_PAGE);
  if (pages.length === 0) return null;

  function press(item: HomeV2Item) {
    postEntry('click', String(item.clip_type ?? 0));
    if (item.clip_type !== ALL_TOOLS) navigateFromHomeV2Item(item, onSwitchTab);
    else if (jgAreaInner.length === 0) showToast('暂无工具');
    else innerToolsSheetRef.current?.show();
  }

  return (
    <View style={styles.bar}>
      <PageStrip
        pages={pages.map((entries) =>
          entries.map((item, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: entries have no ids
            <QuickEntryItem key={index} item={item} styles={styles} onPress={press} />
          )),
        )}
        pageWidth={pageWidth}
        style={styles.pages}
        onPageChange={setCurrent}
      />
      <PageDots count={pages.length} current={current} style={styles.dots} />
    </View>
  );
}

type QuickEntryItemProps = {
  item: HomeV2Item;
  styles: ReturnType<typeof useQuickEntryStyles>;
  onPress: (item: HomeV2Item) => void;
};

const QuickEntryItem = ({ item, styles, onPress }: QuickEntryItemProps) => (
  <PressableDebounce accessibilityRole="button" style={styles.slot} onPress={() => onPress(item)}>
    <View>
      <CoverPicture uri={item.cover} width={styles.icon.width} style={styles.icon} />
      {item.corner_icon ? (
        <Picture source={optimiseImg(item.corner_icon, styles.badge.width)} style={styles.badge} />
      ) : null}
    </View>
    <Text numberOfLines={1} style={styles.label}>
      {item.name}
    </Text>
  </PressableDebounce>
);

const useQuickEntryStyles = (metrics: HomeBMetrics) =>
  useResponsiveStyles(() => {
    const rpx = createResponsiveRpx(metrics.designWidth);
    return {
      bar: { paddingTop: rpx(24), paddingBottom: rpx(38) },
      pages: { alignSelf: 'center', marginBottom: rpx(24) },
      slot: { width: '20%', alignItems: 'center', gap: rpx(12) },
      icon: { width: metrics.entryIconSize, height: metrics.entryIconSize, borderRadius: rpx(RADII.card) },
      badge: { position: 'absolute', top: rpx(10), right: -rpx(5), width: rpx(33), height: rpx(24) },
      label: {
        fontSize: metrics.entryLabelFontSize,
        lineHeight: rpx(30),
        textAlign: 'center',
        color: 'rgba(255, 255, 255, 0.6)',
      },
      dots: { marginBottom: rpx(30) },
    };
  }, [metrics]);
