import { useFocusEffect, useIsFocused } from 'expo-router';
import { type ReactNode, useCallback, useState } from 'react';
import { type ImageSourcePropType, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { EmojiTabBar } from '../components/EmojiTabBar';
import { PageBackground } from '../components/PageBackground';
import { SearchBar } from '../components/SearchBar';
import { TabPages } from '../components/TabPages';
import { bang } from '../core/reports/bang';
import { useResponsiveStyles } from '../core/theme/responsive';
import { TemplateTabContent } from './TemplateTabContent';
import { reloadTemplates } from './templateLists';
import { useTemplateTabs } from './useTemplateTabs';

type AiTemplateTabPageProps = {
  /** Above the search bar. */
  header?: ReactNode;
  pageBackgroundSource?: ImageSourcePropType;
};

/** AI模板: all templates in tabs. The search applies to all tabs. */
export default function AiTemplateTabPage({ header, pageBackgroundSource }: AiTemplateTabPageProps) {
  const { tabs, active, select } = useTemplateTabs();
  const [keyword, setKeyword] = useState('');
  function search(text: string) {
    // Repeating a search reloads its results.
    if (text.trim() === keyword) void reloadTemplates();
    setKeyword(text.trim());
  }

  const isFocused = useIsFocused();
  useFocusEffect(useCallback(() => bang({ actionID: 'show', pageName: 'aiTemplatePage' }), []));
  const { top } = useSafeAreaInsets();
  const styles = useStyles();
  return (
    <PageBackground source={pageBackgroundSource}>
      <View style={{ height: top }} />
      {header}
      <View style={[styles.search, header ? null : styles.searchWithoutHeader]}>
        <SearchBar onSearch={search} />
      </View>
      <View style={styles.tabs}>
        <EmojiTabBar tabData={tabs} value={active} onChange={(_tab, index) => select(index)} />
      </View>
      <TabPages
        tabs={tabs}
        value={active}
        onChange={select}
        renderPage={({ id }, { isActive, isNear }) => (
          <TemplateTabContent
            materialType={Number(id)}
            keyword={keyword}
            isNear={isNear}
            isShown={isActive && isFocused}
          />
        )}
      />
    </PageBackground>
  );
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx }) => ({
    search: { marginHorizontal: rpx(30) },
    searchWithoutHeader: { marginTop: rpx(24) },
    tabs: { marginVertical: rpx(18) },
  }));
