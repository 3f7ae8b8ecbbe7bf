import { Picture } from 'platform/src/picture/Picture';
import { Animated, StyleSheet, View } from 'react-native';
import backArrow from '../../assets/images/login/ic_back.webp';
import { pressBack } from '../../components/Header';
import { PressableDebounce } from '../../components/PressableDebounce';
import { TabSwitcher } from '../../components/TabSwitcher';
import type { HomeTabItem } from '../../core/api/systemApi';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveStyles } from '../../core/theme/responsive';

const ROW_HEIGHT = 74;
const BOTTOM_PADDING = 25;
/** With more tabs the row scrolls. */
const MAX_CENTRED_TABS = 6;

/** The height of the row of tabs, without the status bar. */
export const getNavigationHeight = (rpx: (length: number) => number) => rpx(ROW_HEIGHT) + rpx(BOTTOM_PADDING);

type HomeNavigationBarProps = {
  tabs: HomeTabItem[];
  activeTab?: number;
  top: number;
  opacity: Animated.Value;
  showBackButton: boolean;
  onTabPress: (index: number) => void;
};

/** The row of tabs. It covers the top of the pages, where their banners are. */
export function HomeNavigationBar({
  tabs,
  activeTab = 0,
  top,
  opacity,
  showBackButton,
  onTabPress,
}: HomeNavigationBarProps) {
  const styles = useStyles();
  const titles = tabs.map(({ tab_id, tab_name, tab_corner_mark }) => ({
    id: tab_id,
    name: tab_name,
    cornerMark: tab_corner_mark,
  }));
  return (
    <View pointerEvents="box-none" style={[styles.bar, { paddingTop: top }]}>
      <Animated.View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.background, { opacity }]} />
      <View style={styles.row}>
        {showBackButton ? (
          <PressableDebounce
            accessibilityRole="button"
            accessibilityLabel="返回"
            hitSlop={styles.back.marginTop}
            style={styles.back}
            onPress={pressBack}
          >
            <Picture source={backArrow} style={styles.backArrow} />
          </PressableDebounce>
        ) : null}
        <View style={styles.tabs}>
          <TabSwitcher
            // Remounts when the tabs change, as the indicator would keep its old position.
            key={tabs.map(({ tab_id }) => tab_id).join()}
            tabs={titles}
            activeTab={activeTab}
            onTabPress={(_id, index) => onTabPress(index)}
            scrollContentStyle={tabs.length <= MAX_CENTRED_TABS && styles.centred}
            contentStyle={styles.titles}
            tabStyle={styles.tab}
            textInactiveStyle={styles.title}
            textActiveStyle={styles.activeTitle}
            indicatorStyle={styles.indicator}
            contentPaddingStart={styles.ends.width}
            contentPaddingEnd={styles.ends.width}
          />
        </View>
      </View>
    </View>
  );
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx }) => ({
    bar: { position: 'absolute', top: 0, left: 0, right: 0, paddingBottom: rpx(BOTTOM_PADDING) },
    background: { backgroundColor: COLORS.page },
    row: { flexDirection: 'row', height: rpx(ROW_HEIGHT) },
    back: { marginLeft: rpx(30), marginTop: rpx(19) },
    backArrow: { width: rpx(40), height: rpx(40) },
    tabs: { flex: 1, paddingTop: rpx(10) },
    ends: { width: rpx(30) },
    centred: { flexGrow: 1, justifyContent: 'center' },
    titles: { minHeight: rpx(64), gap: rpx(60) },
    tab: { paddingBottom: rpx(18) },
    title: { fontSize: rpx(TEXT_SIZES.title), lineHeight: rpx(48), color: COLORS.quietText },
    activeTitle: { fontSize: rpx(36), lineHeight: rpx(50) },
    indicator: { bottom: rpx(4) },
  }));
