import { ScrollView, View } from 'react-native';
import type { HomeTabItem, HomeToolItem } from '../../core/api/systemApi';
import { useResponsiveStyles } from '../../core/theme/responsive';
import { resolveToolIcon } from '../toolIcons';
import { navigateToToolDirect } from '../toolNavigation';
import ExclusiveSection from './ExclusiveSection';
import GeneralTools from './GeneralTools';
import NovelExclusiveSection from './NovelExclusiveSection';
import SmallIconsSection from './SmallIconsSection';
import { TabBanner, useTabBanner } from './TabBanner';
import TutorialSection from './TutorialSection';
import type { TabPageProps } from './tabPage.types';
import { getPageName } from './toolEvents';

/** Ids of the tabs that show only two of their three large cards. */
const TWO_CARD_TABS = [3, 5];

/** The page of a tab with tools: its own tools, the general tools and tutorials. */
export function ToolsPage({
  tabConfig,
  commonTools,
  insets,
  isActive,
  onScroll,
  bottomPadding,
  navigationHeight,
}: TabPageProps) {
  const styles = useStyles();
  const pageName = getPageName(tabConfig.tab_id);
  const banner = useTabBanner({ tabConfig, insets, navigationHeight });

  return (
    <ScrollView
      bounces={false}
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => onScroll?.(nativeEvent.contentOffset.y, banner.height)}
      contentContainerStyle={{ paddingBottom: bottomPadding }}
    >
      <TabBanner {...banner} />
      <View style={styles.column}>
        <FeatureCards tabConfig={tabConfig} isActive={isActive} pageName={pageName} />
        <TabTools tools={tabConfig.exclusive_tool.common_tool_items} isActive={isActive} pageName={pageName} />
        <GeneralTools tools={commonTools} titleStyle={styles.title} isActive={isActive} pageName={pageName} />
        <TutorialSection categoryId={tabConfig.tab_id} isActive={isActive} />
      </View>
    </ScrollView>
  );
}

type SectionProps = { isActive: boolean; pageName: string };

const toCard = (tool?: HomeToolItem) =>
  tool && {
    imageSource: resolveToolIcon(tool),
    onPress: () => navigateToToolDirect(tool.clip_type, tool.tool_name),
    toolName: tool.tool_name,
    taskType: tool.clip_type,
  };

function FeatureCards({ tabConfig, ...section }: SectionProps & { tabConfig: HomeTabItem }) {
  const { special_items } = tabConfig.exclusive_tool;
  const largeCard = toCard(special_items?.big_item_image);
  const topRightCard = toCard(special_items?.small_rt_item_image);
  const bottomRightCard = toCard(special_items?.small_rb_item_image);
  if (!largeCard || !topRightCard) return null;
  const cards = { ...section, largeCard, topRightCard };
  if (TWO_CARD_TABS.includes(tabConfig.tab_id)) return <NovelExclusiveSection {...cards} />;
  return bottomRightCard ? <ExclusiveSection {...cards} bottomRightCard={bottomRightCard} /> : null;
}

function TabTools({ tools, ...section }: SectionProps & { tools: HomeToolItem[] }) {
  const styles = useStyles();
  const items = tools.map((tool, index) => ({
    id: `${tool.tool_name}-${index}`,
    title: tool.tool_name,
    icon: resolveToolIcon(tool),
    onPress: () =>
      navigateToToolDirect(tool.clip_type, tool.tool_name, {
        returnType: tool.return_type,
        returnUrl: tool.return_url,
      }),
    toolName: tool.tool_name,
    taskType: tool.clip_type,
  }));
  if (items.length === 0) return <View style={styles.gap} />;
  return (
    <View style={styles.tabTools}>
      <SmallIconsSection {...section} items={items} />
    </View>
  );
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx, width }) => ({
    column: { width, alignSelf: 'center', paddingBottom: rpx(50) },
    tabTools: { marginTop: rpx(28), marginBottom: rpx(40) },
    gap: { height: rpx(54) },
    title: { paddingStart: rpx(32) },
  }));
