import type { FlashListRef } from '@shopify/flash-list';
import { useRef, useState } from 'react';
import type { EmojiTab } from '../../components/EmojiTabBar';
import { ReloadFailed } from '../../components/ReloadFailed';
import { isFavoriteMaterialType, type MaterialWork } from '../../core/api/templateApi';
import { openPage } from '../../core/navigation/openPage';
import type { FullHomeConfig } from '../homeDefaults';
import { useTabBanner } from '../tabbed/TabBanner';
import type { TabPageProps } from '../tabbed/tabPage.types';
import { useHomeConfig } from '../useHomeConfig';
import { ContentPage } from './ContentPage';
import { FansPageHeader } from './FansPageHeader';
import { useMaterialWorks } from './useMaterialWorks';

const openExample = ({ task_type, task_name, templete_idx }: MaterialWork) =>
  openPage({
    pathname: '/(videoClip)/template-detail',
    // The service counts examples from 1, the page from 0.
    params: { templateId: String(task_type), templateTitle: task_name, templete_idx: templete_idx - 1 },
  });

const getMaterialTabs = (tabs: FullHomeConfig['material_tabs']): EmojiTab[] =>
  tabs
    .filter(({ material_type }) => !isFavoriteMaterialType(material_type))
    .map(({ material_type, tab_icon = '', tab_name }) => ({
      id: String(material_type),
      icon: tab_icon,
      label: tab_name,
    }));

/** The tab for gaining followers: templates, and examples made with them. */
export function FansPage(props: TabPageProps) {
  const { tabConfig, commonTools, isActive, onScroll, bottomPadding, navigationHeight } = props;
  const { material_tabs } = useHomeConfig().config;
  const materialTabs = getMaterialTabs(material_tabs);
  const [activeTab, setActiveTab] = useState(0);
  const { list, search } = useMaterialWorks(materialTabs[activeTab]?.id);
  const { reload } = list;
  function changeTab(_tab: EmojiTab, index: number) {
    if (index === activeTab) void reload();
    setActiveTab(index);
  }

  const flashList = useRef<FlashListRef<MaterialWork>>(null);
  const searchOffset = useRef(0);
  function searchAndScroll(text: string) {
    search(text);
    // Otherwise the results would be below the screen.
    flashList.current?.scrollToOffset({ offset: searchOffset.current - navigationHeight, animated: true });
  }

  const banner = useTabBanner(props);

  return (
    <>
      <ContentPage
        ref={flashList}
        list={list}
        header={
          <FansPageHeader
            bannerUrl={banner.url}
            bannerHeight={banner.height}
            templateTools={tabConfig.exclusive_tool.common_tool_items}
            commonTools={commonTools}
            isActive={isActive}
            materialTabs={materialTabs}
            activeTab={activeTab}
            onTabChange={changeTab}
            onSearch={searchAndScroll}
            onSearchLayout={({ nativeEvent }) => {
              searchOffset.current = nativeEvent.layout.y;
            }}
          />
        }
        bottomPadding={bottomPadding}
        onItemPress={openExample}
        onScroll={({ nativeEvent }) => onScroll?.(nativeEvent.contentOffset.y, banner.height)}
      />
      <ReloadFailed list={list} top={navigationHeight} />
    </>
  );
}
