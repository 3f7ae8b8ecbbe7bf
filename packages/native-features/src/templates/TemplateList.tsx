/*
 * Draws a list of templates as a grid of cards, with one footer for everything that is not a card.
 * The caller loads the list and passes it in, so the same component serves the favorites page and
 * the template tabs. A tap on a card is reported first and then opens the detail page, which
 * receives the name of this page as its source.
 */
import type { ReactNode, Ref } from 'react';
import { type ScrollViewInstance, type ScrollViewProps, StyleSheet, View } from 'react-native';
import emptyImage from '../assets/images/ic_no_content.png';
import { CardGrid } from '../components/CardGrid';
import { ListFooter } from '../components/ListFooter';
import { LoadFailed } from '../components/LoadFailed';
import { SignInPrompt } from '../components/SignInPrompt';
import type { TemplateMaterialItem } from '../core/api/templateApi';
import { openPage } from '../core/navigation/openPage';
import { bang } from '../core/reports/bang';
import { TemplateCard, useTemplateCardStyles } from './TemplateCard';
import { TemplatePlaceholders } from './TemplatePlaceholders';
import type { TemplateItems } from './templateLists';
import { useTemplateMetrics } from './templateMetrics';

type TemplateListProps = Pick<ScrollViewProps, 'onScroll' | 'onLayout'> & {
  ref?: Ref<ScrollViewInstance>;
  list: TemplateItems;
  /** The page's name in statistics. */
  pageName: string;
  /** False while out of sight: renders no cards, but keeps the scroll height. */
  isDrawn?: boolean;
  /**
   * In final layout units: callers scale it themselves and add the safe area if they need it. It
   * pads the footer, so it applies below placeholders and empty states as well as below cards.
   */
  bottomPadding: number;
  /** Shown if there are no templates. */
  children: ReactNode;
};

export function TemplateList(props: TemplateListProps) {
  const { ref, list, pageName, isDrawn = true, bottomPadding, children, onScroll, onLayout } = props;
  const metrics = useTemplateMetrics();
  const cardStyles = useTemplateCardStyles(metrics);

  // task_type becomes the templateId of the detail page. The title and the address go along too,
  // so that page has something to show before its own request succeeds, or if it fails.
  function open({ task_type, material_title, material_url }: TemplateMaterialItem) {
    bang({ actionID: 'click', type: 'tab', pageName, column1: String(task_type) });
    openPage({
      pathname: '/(videoClip)/template-detail',
      params: { templateId: task_type, templateTitle: material_title, templateUrl: material_url, source: pageName },
    });
  }

  // The footer picks its parts from these three. An empty list with status 'ready' shows the
  // caller's children. A 'failed' list with cards keeps them and adds LoadFailed below the
  // ListFooter. needsLogin wins over 'failed', so a signed-out user sees the prompt without a
  // retry button, and it also turns off pulling.
  const { items, status, needsLogin } = list;
  return (
    <CardGrid
      list={list}
      canPull={!needsLogin}
      ref={ref}
      items={items}
      renderCard={(item) => <TemplateCard item={item} styles={cardStyles} onPress={open} />}
      metrics={metrics}
      isDrawn={isDrawn}
      onScroll={onScroll}
      onLayout={onLayout}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={styles.content}
    >
      <View style={[styles.footer, { paddingBottom: bottomPadding }]}>
        {items.length > 0 ? <ListFooter list={list} moreHint="上拉加载更多" /> : null}
        {list.isFirstLoad ? <TemplatePlaceholders metrics={metrics} /> : null}
        {needsLogin ? <SignInPrompt picture={emptyImage} title="登录后可查看您收藏的模板" /> : null}
        {status === 'failed' && !needsLogin ? <LoadFailed error={list.error} onRetry={list.retry} /> : null}
        {status === 'ready' && items.length === 0 ? children : null}
      </View>
    </CardGrid>
  );
}

/**
 * Both must grow: the content fills at least the visible height, and the footer then takes what
 * the cards leave. Without this an empty state would only get its own height at the top.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  footer: { flexGrow: 1 },
});
