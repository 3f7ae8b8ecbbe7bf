import { Image } from 'expo-image';
import { memo, useState } from 'react';
import { View } from 'react-native';
import { Text } from '../../components/Text';
import { optimiseImg } from '../../core/addresses';
import type { HomeToolItem } from '../../core/api/systemApi';
import { useResponsiveStrategies, useResponsiveStyles } from '../../core/responsive';
import { type EmojiTab, EmojiTabBar } from '../tabbed/EmojiTabBar';
import GeneralTools from '../tabbed/GeneralTools';
import { SearchBar } from './SearchBar';
import { TemplateTools } from './TemplateTools';

type FansPageHeaderProps = {
  /** May be empty. */
  banner: string;
  /** Of the banner, or of the room that stays free in its place. */
  bannerHeight: number;
  templateTools: HomeToolItem[];
  commonTools: HomeToolItem[];
  isActive: boolean;
  materialTabs: EmojiTab[];
  activeTab: number;
  onTabChange: (tab: EmojiTab, index: number) => void;
  onSearch: (text: string) => void;
};

/** What stands above the works: templates, tools, and the ways to find a work. */
export const FansPageHeader = memo((props: FansPageHeaderProps) => {
  const { banner, bannerHeight, templateTools, commonTools, isActive, materialTabs, activeTab } = props;
  const styles = useResponsiveStyles(createStyles);
  const { fluidMedia } = useResponsiveStrategies();
  const [isExpanded, setExpanded] = useState(false);
  return (
    <View>
      {banner ? (
        <Image
          source={{ uri: optimiseImg(banner, fluidMedia.width) }}
          contentFit="cover"
          cachePolicy="memory-disk"
          style={[styles.banner, { height: bannerHeight }]}
        />
      ) : (
        <View style={{ height: bannerHeight }} />
      )}
      <TemplateTools tools={templateTools} isActive={isActive} />
      <GeneralTools
        layout="slider"
        tools={commonTools}
        pageName="fansPage"
        titleStyle={styles.toolsTitle}
        isActive={isActive && isExpanded}
        isExpanded={isExpanded}
        onToggle={() => setExpanded((was) => !was)}
      />
      <Text accessibilityRole="header" style={styles.title}>
        创作灵感
      </Text>
      <View style={styles.search}>
        <SearchBar onSearch={props.onSearch} />
      </View>
      <View style={styles.tabs}>
        <EmojiTabBar showActiveBackground tabData={materialTabs} value={activeTab} onChange={props.onTabChange} />
      </View>
    </View>
  );
});

const createStyles = ({ rpxLocked: rpx }: { rpxLocked: (length: number) => number }) => ({
  banner: { width: '100%' as const, marginBottom: rpx(30) },
  toolsTitle: { fontSize: rpx(28) },
  title: {
    marginTop: rpx(40),
    paddingHorizontal: rpx(28),
    fontSize: rpx(32),
    lineHeight: rpx(45),
    fontWeight: 'bold' as const,
    color: '#fff',
  },
  search: { marginVertical: rpx(20), paddingHorizontal: rpx(28) },
  tabs: { marginBottom: rpx(20) },
});
