import { useRoute } from 'expo-router';
import { type RefObject, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';
import type { SheetHandle } from '../../core/config.types';
import { openPage } from '../../core/navigation/openPage';
import { COLORS } from '../../core/theme/designTokens';
import { createResponsiveRpx, useResponsiveStrategies } from '../../core/theme/responsive';
import type { HomeV2Item, HomeV2Section } from '../homeV2Data';
import { useHomeV2Data } from '../useHomeV2Data';
import { CategorySection } from './CategorySection';
import { HOME_B_CONTENT_BASE_WIDTH, useHomeBMetrics } from './homeBMetrics';
import { JgAreaInnerBottomSheet } from './JgAreaInnerBottomSheet';
import { openHomeTab, type SwitchTab } from './navigateFromHomeV2Item';
import { QuickEntryBar } from './QuickEntryBar';
import { getSectionHeight } from './sectionsInView';
import { postBanner, TopBannerSection } from './TopBannerSection';
import { jgInnerToolsSheetRef } from './useJgInnerToolsStore';
import { useSectionsInView } from './useSectionsInView';
import { useSharedToolsSheet } from './useSharedToolsSheet';

/** Inside the tabbed home the page begins below the row of tabs. */
const EMBEDDED_OFFSET = createResponsiveRpx(HOME_B_CONTENT_BASE_WIDTH)(99);
/** Space for the app's tab bar, which covers the end of the page. */
const BOTTOM_SPACE = 170;
/** The route of the home tab. */
const HOME_TAB = 'index';

type HomeScreenBProps = {
  insets: Pick<EdgeInsets, 'top' | 'bottom'>;
  /** Selects another tab of the tabbed home. Absent if the page is not inside it. */
  onSwitchTab?: SwitchTab;
  /** Whether the tabbed home shows this page. */
  isActive?: boolean;
};

/** The aggregated home: banners, quick entries, and a row of cards for each category. */
export default function HomeScreenB({ insets, onSwitchTab, isActive = true }: HomeScreenBProps) {
  const { banner, jgArea, jgAreaInner, areaList } = useHomeV2Data();
  const metrics = useHomeBMetrics();
  const heights = areaList.map((section) => getSectionHeight(section, metrics));
  const { visibilities, hasScrolled, measureStart, onScroll } = useSectionsInView(heights);
  const { rpx } = useResponsiveStrategies().fixedContent;

  // Outside the tabs the home renders its own sheet, as its page covers the shared one in the tab layout.
  const isInTabs = useRoute().name === HOME_TAB;
  const ownSheet = useRef<SheetHandle>(null);

  return (
    <View style={[styles.screen, { paddingTop: insets.top + (onSwitchTab ? EMBEDDED_OFFSET : 0) }]}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingBottom: insets.bottom + rpx(BOTTOM_SPACE) }}
        onScroll={onScroll}
      >
        <ListHeader
          banner={banner}
          jgArea={jgArea}
          jgAreaInner={jgAreaInner}
          innerToolsSheetRef={isInTabs ? jgInnerToolsSheetRef : ownSheet}
          onSwitchTab={onSwitchTab}
        />
        <View onLayout={measureStart}>
          {areaList.map((category, index) => (
            <CategorySection
              // biome-ignore lint/suspicious/noArrayIndexKey: sections have no ids
              key={index}
              category={category}
              index={index}
              height={heights[index] ?? 0}
              visibility={visibilities[index] ?? 'far'}
              isActive={isActive}
              hasImages={hasScrolled || visibilities[index] !== 'near'}
              onSwitchTab={onSwitchTab}
            />
          ))}
        </View>
      </ScrollView>
      {isInTabs ? (
        <SharedSheetEffects jgAreaInner={jgAreaInner} />
      ) : (
        <JgAreaInnerBottomSheet ref={ownSheet} categories={jgAreaInner} />
      )}
    </View>
  );
}

function SharedSheetEffects({ jgAreaInner }: { jgAreaInner: HomeV2Section[] }) {
  useSharedToolsSheet(jgAreaInner);
  return null;
}

type ListHeaderProps = {
  banner: HomeV2Item[];
  jgArea: HomeV2Item[];
  jgAreaInner: HomeV2Section[];
  innerToolsSheetRef: RefObject<SheetHandle | null>;
  onSwitchTab?: SwitchTab;
};

function ListHeader({ banner, jgArea, jgAreaInner, innerToolsSheetRef, onSwitchTab }: ListHeaderProps) {
  function openBanner({ tab_type }: HomeV2Item, index: number) {
    postBanner('click', index);
    if (tab_type === 1) openPage({ pathname: '/(tabs)/template' });
    if (tab_type === 2) openHomeTab(2, onSwitchTab);
  }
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
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: COLORS.page } });
