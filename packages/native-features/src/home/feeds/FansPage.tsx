import { useCallback, useMemo, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { isFavoriteMaterialType, type MaterialWork } from '../../core/api/templateApi';
import { openPage } from '../../core/openPage';
import type { EmojiTab } from '../tabbed/EmojiTabBar';
import { useTabBanner } from '../tabbed/TabBanner';
import type { TabPageProps } from '../tabbed/tabPage.types';
import { useHomeConfig } from '../useHomeConfig';
import { ContentPage } from './ContentPage';
import { FansPageHeader } from './FansPageHeader';
import { useMaterialWorks } from './useMaterialWorks';

const openWork = ({ task_type, task_name, templete_idx }: MaterialWork) =>
  openPage({
    pathname: '/(videoClip)/template-detail',
    // The page counts examples from 0.
    params: { templateId: String(task_type), templateTitle: task_name, templete_idx: templete_idx - 1 },
  });

/** The tab for creators who want more followers: templates, and what others made with them. */
export function FansPage(props: TabPageProps) {
  const { tabConfig, commonTools, isActive, onScroll, bottomPadding } = props;
  const { material_tabs } = useHomeConfig().config;
  const materialTabs = useMemo<EmojiTab[]>(
    () =>
      (material_tabs ?? [])
        .filter(({ material_type }) => !isFavoriteMaterialType(material_type))
        .map(({ material_type, tab_icon = '', tab_name }) => ({
          id: String(material_type),
          icon: tab_icon,
          label: tab_name,
        })),
    [material_tabs],
  );
  const [activeTab, setActiveTab] = useState(0);
  const materialType = materialTabs[activeTab]?.id;
  const { list, openTab, search, loadMore } = useMaterialWorks(materialType, isActive);
  const changeTab = useCallback(
    (tab: EmojiTab, index: number) => {
      setActiveTab(index);
      openTab(tab.id, 'press');
    },
    [openTab],
  );

  const banner = useTabBanner(props);
  const followScroll = useCallback(
    ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      onScroll?.(nativeEvent.contentOffset.y, banner.height),
    [onScroll, banner.height],
  );

  return (
    <ContentPage
      list={list}
      header={
        <FansPageHeader
          bannerAddress={banner.address}
          bannerHeight={banner.height}
          templateTools={tabConfig.exclusive_tool.common_tool_items}
          commonTools={commonTools}
          isActive={isActive}
          materialTabs={materialTabs}
          activeTab={activeTab}
          onTabChange={changeTab}
          onSearch={search}
        />
      }
      bottomPadding={bottomPadding}
      onItemPress={openWork}
      onRetry={() => materialType && openTab(materialType, 'press')}
      onEndReached={loadMore}
      onScroll={followScroll}
    />
  );
}
