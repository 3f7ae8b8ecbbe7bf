/*
 * Lists the user's favorite templates. One call of useTemplates supplies the list, TemplateList
 * draws it in all its states, and the empty state passed as its child offers an optional way to
 * the template tab. Focus drives the list hook and the 'show' report, while unmounting drives the
 * invalidation of the favorites.
 */
import { useFocusEffect, useIsFocused } from 'expo-router';
import { type ReactElement, useCallback, useEffect } from 'react';
import type { ImageSourcePropType } from 'react-native';
import emptyImage from '../assets/images/ic_no_content.png';
import { EmptyState } from '../components/EmptyState';
import { Header } from '../components/Header';
import { Page } from '../components/Page';
import { FAVORITE_MATERIAL_TYPE } from '../core/api/templateApi';
import { router } from '../core/navigation/openPage';
import { bang } from '../core/reports/bang';
import { rpx } from '../core/theme/rpx';
import { TemplateList } from './TemplateList';
import { invalidateFavorites, useTemplates } from './templateLists';

type TemplateFavoritesPageProps = {
  headerRight?: ReactElement;
  /** Null: no background. */
  pageBackgroundSource?: ImageSourcePropType | null;
  showGoCreateButton?: boolean;
};

/**
 * Route params travel as text, so the material type is '0' and not the number 0.
 */
const openTemplates = () => router.dismissTo({ pathname: '/(tabs)/template', params: { materialType: '0' } });

/** AI模版收藏夹: the user's favorite templates. */
export function TemplateFavoritesPage(props: TemplateFavoritesPageProps) {
  const { headerRight, pageBackgroundSource, showGoCreateButton = true } = props;
  const list = useTemplates(FAVORITE_MATERIAL_TYPE, '', useIsFocused());
  // The empty dependency list keeps the callback the same between renders. With a new function
  // each time, useFocusEffect would run again on every render in focus and report the page more
  // than once.
  useFocusEffect(useCallback(() => bang({ actionID: 'show', pageName: 'templateFavoritesPage' }), []));
  // The list reloads when the page opens again, but not when the user returns from a template.
  useEffect(() => () => void invalidateFavorites(), []);
  return (
    <Page source={pageBackgroundSource} header={<Header title="AI模版收藏夹" right={headerRight} />}>
      <TemplateList list={list} pageName="templateFavoritesPage" bottomPadding={rpx(40)}>
        <EmptyState
          picture={emptyImage}
          title="暂无收藏的模版"
          action={showGoCreateButton ? { text: '去创作', onPress: openTemplates } : undefined}
        />
      </TemplateList>
    </Page>
  );
}
