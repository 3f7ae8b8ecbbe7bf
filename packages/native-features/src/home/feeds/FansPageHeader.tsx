import { useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { type EmojiTab, EmojiTabBar } from '../../components/EmojiTabBar';
import { SearchBar } from '../../components/SearchBar';
import { Text } from '../../components/Text';
import type { HomeToolItem } from '../../core/api/systemApi';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveStyles } from '../../core/theme/responsive';
import GeneralTools from '../tabbed/GeneralTools';
import { TabBanner } from '../tabbed/TabBanner';
import { TemplateTools } from './TemplateTools';

type FansPageHeaderProps = {
  bannerUrl: string;
  bannerHeight: number;
  templateTools: HomeToolItem[];
  commonTools: HomeToolItem[];
  isActive: boolean;
  materialTabs: EmojiTab[];
  activeTab: number;
  onTabChange: (tab: EmojiTab, index: number) => void;
  onSearch: (text: string) => void;
  onSearchLayout: (event: LayoutChangeEvent) => void;
};

/** Templates, tools, and the search and tabs of the examples below. */
export function FansPageHeader(props: FansPageHeaderProps) {
  const { bannerUrl, bannerHeight, templateTools, commonTools, isActive, materialTabs, activeTab } = props;
  const styles = useStyles();
  const [isExpanded, setExpanded] = useState(false);
  return (
    <View>
      <TabBanner url={bannerUrl} height={bannerHeight} />
      <TemplateTools tools={templateTools} isActive={isActive} />
      <GeneralTools
        layout="slider"
        tools={commonTools}
        pageName="fansPage"
        titleStyle={styles.toolsTitle}
        isActive={isActive && isExpanded}
        isExpanded={isExpanded}
        onToggle={() => setExpanded((previous) => !previous)}
      />
      <Text accessibilityRole="header" style={styles.title}>
        创作灵感
      </Text>
      <View style={styles.search} onLayout={props.onSearchLayout}>
        <SearchBar onSearch={props.onSearch} />
      </View>
      <View style={styles.tabs}>
        <EmojiTabBar showActiveBackground tabData={materialTabs} value={activeTab} onChange={props.onTabChange} />
      </View>
    </View>
  );
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx }) => ({
    toolsTitle: { fontSize: rpx(TEXT_SIZES.body) },
    title: {
      marginTop: rpx(40),
      paddingHorizontal: rpx(28),
      fontSize: rpx(TEXT_SIZES.heading),
      lineHeight: rpx(45),
      fontWeight: 'bold',
      color: COLORS.text,
    },
    search: { marginVertical: rpx(20), paddingHorizontal: rpx(28) },
    tabs: { marginBottom: rpx(20) },
  }));
