import { FlashList, type ListRenderItemInfo, type ViewToken } from '@shopify/flash-list';
import { useRoute } from 'expo-router';
import { memo, type RefObject, useCallback, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';
import type { SheetHandle } from '../../core/config.types';
import { openPage } from '../../core/openPage';
import { createResponsiveRpx, useResponsiveStrategies } from '../../core/responsive';
import type { HomeV2Item, HomeV2Section } from '../homeV2Data';
import { useHomeV2Data } from '../useHomeV2Data';
import { CategorySection } from './CategorySection';
import { HOME_B_CONTENT_BASE_WIDTH } from './homeBMetrics';
import { JgAreaInnerBottomSheet } from './JgAreaInnerBottomSheet';
import { openHomeTab, type SwitchTab } from './navigateFromHomeV2Item';
import { QuickEntryBar } from './QuickEntryBar';
import { postBanner, TopBannerSection } from './TopBannerSection';
import { useInnerToolsHandOver } from './useInnerToolsHandOver';
import { jgInnerToolsSheetRef } from './useJgInnerToolsStore';

/** Inside the tabbed home the page begins below the row of tabs. */
const EMBEDDED_OFFSET = createResponsiveRpx(HOME_B_CONTENT_BASE_WIDTH)(99);
/** Room for the app's tab bar, which lies over the page. */
const BOTTOM_SPACE = 170;
/** The route of the home tab. */
const HOME_TAB = 'index';
const NO_ROWS: ReadonlySet<number> = new Set();
const MOSTLY_ON_SCREEN = { itemVisiblePercentThreshold: 80 };

type HomeScreenBProps = {
  insets: Pick<EdgeInsets, 'top' | 'bottom'>;
  /** Moves the tabbed home around this page to another of its tabs. */
  onSwitchTab?: SwitchTab;
  /** The tabbed home shows this page, not another tab. */
  isActive?: boolean;
};

/** The aggregated home: banners, quick entries, and a row of cards for each category. */
export default function HomeScreenB({ insets, onSwitchTab, isActive = true }: HomeScreenBProps) {
  const { banner, jgArea, jgAreaInner, areaList } = useHomeV2Data();
  const { visibleRows, onViewableItemsChanged } = useVisibleRows();
  const window = useWindowDimensions();
  const { rpx } = useResponsiveStrategies().fixedContent;

  // The sheet above the tabs lies under every other page, so there the home brings one of its own.
  const isInTabs = useRoute().name === HOME_TAB;
  const ownSheet = useRef<SheetHandle>(null);

  const renderSection = useCallback(
    ({ item, index, extraData }: ListRenderItemInfo<HomeV2Section>) => (
      <CategorySection
        category={item}
        index={index}
        isVisible={extraData.has(index)}
        // A row that shows in part lies next to one that shows in full.
        isNear={[index - 1, index, index + 1].some((row) => extraData.has(row))}
        onSwitchTab={onSwitchTab}
      />
    ),
    [onSwitchTab],
  );

  return (
    <View style={[styles.screen, { paddingTop: insets.top + (onSwitchTab ? EMBEDDED_OFFSET : 0) }]}>
      <FlashList
        data={areaList}
        extraData={isActive ? visibleRows : NO_ROWS}
        renderItem={renderSection}
        ListHeaderComponent={
          <ListHeader
            banner={banner}
            jgArea={jgArea}
            jgAreaInner={jgAreaInner}
            innerToolsSheetRef={isInTabs ? jgInnerToolsSheetRef : ownSheet}
            onSwitchTab={onSwitchTab}
          />
        }
        contentContainerStyle={{ paddingBottom: insets.bottom + rpx(BOTTOM_SPACE) }}
        showsVerticalScrollIndicator={false}
        // A usual home is short enough to keep all of its rows, and with them how far each was scrolled.
        drawDistance={window.height}
        viewabilityConfig={MOSTLY_ON_SCREEN}
        onViewableItemsChanged={onViewableItemsChanged}
      />
      {isInTabs ? (
        <InnerToolsHandOver jgAreaInner={jgAreaInner} />
      ) : (
        <JgAreaInnerBottomSheet ref={ownSheet} categories={jgAreaInner} closesOnBackKey />
      )}
    </View>
  );
}

function InnerToolsHandOver({ jgAreaInner }: { jgAreaInner: HomeV2Section[] }) {
  useInnerToolsHandOver(jgAreaInner);
  return null;
}

/** The set is a new one only when other rows are in it. */
function useVisibleRows() {
  const [visibleRows, setVisibleRows] = useState(NO_ROWS);
  const onViewableItemsChanged = useCallback(({ viewableItems }: { viewableItems: ViewToken<HomeV2Section>[] }) => {
    const next = new Set(viewableItems.flatMap(({ index }) => index ?? []));
    setVisibleRows((current) => {
      const isSame = next.size === current.size && [...next].every((row) => current.has(row));
      return isSame ? current : next;
    });
  }, []);
  return { visibleRows, onViewableItemsChanged };
}

type ListHeaderProps = {
  banner: HomeV2Item[];
  jgArea: HomeV2Item[];
  jgAreaInner: HomeV2Section[];
  innerToolsSheetRef: RefObject<SheetHandle | null>;
  onSwitchTab?: SwitchTab;
};

const ListHeader = memo(({ banner, jgArea, jgAreaInner, innerToolsSheetRef, onSwitchTab }: ListHeaderProps) => {
  const openBanner = useCallback(
    ({ tab_type }: HomeV2Item, index: number) => {
      postBanner('click', index);
      if (tab_type === 1) openPage({ pathname: '/(tabs)/template' });
      if (tab_type === 2) openHomeTab(2, onSwitchTab);
    },
    [onSwitchTab],
  );
  return (
    <>
      <TopBannerSection banner={banner} onPress={openBanner} />
      <QuickEntryBar
        jgArea={jgArea}
        jgAreaInner={jgAreaInner}
        innerToolsSheetRef={innerToolsSheetRef}
        onSwitchTab={onSwitchTab}
      />
    </>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: '#121212' } });
