import { type ReactNode, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { openPage } from '../../core/navigation/openPage';
import type { PagePath } from '../../core/navigation/pageRegistry';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { rpx } from '../../core/theme/rpx';
import { useStableCallback } from '../../core/utils/useStableCallback';
import { CardGrid } from '../CardGrid';
import { type CardGridSizes, useCardGridMetrics } from '../cardGridMetrics';
import { goBackOrHome } from '../Header';
import { ListFooter } from '../ListFooter';
import { LoadFailed } from '../LoadFailed';
import { LoadingIndicator } from '../loading/LoadingIndicator';
import { Page } from '../Page';
import { type ActionTexts, OwnItemActions, type OwnItemActionsHandle } from './OwnItemActions';
import { AddCard, OwnItemCard } from './OwnItemCard';
import { isOwn, type OwnItem, type OwnItemList } from './useOwnItems';

/** The differences between the pages of voices and digital humans. */
export type OwnItemKind<Item extends OwnItem> = {
  texts: ActionTexts & { title: string; add: string };
  /** The page that creates a new item. */
  addPage: PagePath;
  sizes: CardGridSizes;
  /** Items that are not ready can't be opened or renamed, and only failed ones can be deleted. Default: `ready`. */
  getState?: (item: Item) => 'ready' | 'failed' | 'other';
};

type OwnItemsPageProps<Item extends OwnItem> = {
  kind: OwnItemKind<Item>;
  list: OwnItemList<Item>;
  renderImage: (item: Item) => ReactNode;
  /** A button in a corner of the image. */
  renderButton?: (item: Item) => ReactNode;
  onOpen: (item: Item) => void;
  /** Called instead of `onOpen` if another page has opened this one to pick an item. */
  onPick: (item: Item) => void;
  /** Above the cards. */
  children?: ReactNode;
};

/** A grid of voices or digital humans, to manage them or to pick one for another page. */
export function OwnItemsPage<Item extends OwnItem>(props: OwnItemsPageProps<Item>) {
  const { kind, list, renderImage, renderButton, onOpen, onPick, children } = props;
  const { texts, addPage, getState } = kind;
  const isPicking = useRouteParams<'jumpFrom'>().jumpFrom === 'kb';
  const actions = useRef<OwnItemActionsHandle>(null);
  const hasPicked = useRef(false);
  const press = useStableCallback((item: Item) => {
    if (!isPicking) return onOpen(item);
    // The user can press a second card while the page closes.
    if (hasPicked.current) return;
    hasPicked.current = true;
    onPick(item);
    goBackOrHome();
  });

  const metrics = useCardGridMetrics(kind.sizes);
  function renderCard(item: Item | null) {
    if (!item) return <AddCard name={texts.add} size={metrics} onPress={() => openPage({ pathname: addPage })} />;
    const state = getState?.(item) ?? 'ready';
    return (
      <OwnItemCard
        item={item}
        size={metrics}
        image={renderImage(item)}
        onPress={state === 'ready' ? () => press(item) : undefined}
        onMenu={state === 'ready' && isOwn(item) ? () => actions.current?.showMenu(item) : undefined}
        onDelete={state === 'failed' && isOwn(item) ? () => actions.current?.confirmDelete(item) : undefined}
      >
        {renderButton?.(item)}
      </OwnItemCard>
    );
  }
  const { items, status } = list;
  return (
    <Page title={texts.title}>
      {children}
      <CardGrid
        list={list}
        items={[null, ...items]}
        renderCard={renderCard}
        metrics={metrics}
        isDrawn
        contentContainerStyle={styles.content}
      >
        {status === 'loading' ? <LoadingIndicator style={styles.loading} /> : null}
        {status === 'failed' ? (
          <LoadFailed isSection error={list.error} title="获取列表失败" onRetry={list.retry} />
        ) : null}
        {items.length > 0 ? <ListFooter list={list} endHint="没有更多了" /> : null}
      </CardGrid>
      <OwnItemActions ref={actions} texts={texts} onRename={list.rename} onRemove={list.remove} />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: rpx(24), paddingBottom: rpx(48) },
  loading: { alignSelf: 'center', width: rpx(120), height: rpx(120), marginTop: rpx(80) },
});
