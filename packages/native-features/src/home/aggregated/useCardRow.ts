import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewInstance } from 'react-native';
import type { HomeV2Item } from '../homeV2Data';
import { findCardsBetween, findCardsInView } from './cardsInView';
import { getItemKey, postCard, SECTION_POSITION_NAMES } from './categoryEvents';
import type { HomeBMetrics } from './homeBMetrics';

/** A swipe brings many cards into view; their events go out together. */
const BATCH_MS = 200;

function createBatch(send: (card: number) => void) {
  const cards = new Set<number>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  function sendAll() {
    clearTimeout(timer);
    timer = undefined;
    cards.forEach(send);
    cards.clear();
  }
  return {
    sendAll,
    add(card: number) {
      cards.add(card);
      timer ??= setTimeout(sendAll, BATCH_MS);
    },
  };
}

type CardRow = {
  list: HomeV2Item[];
  /** The section's place on the home. The view of a section that was scrolled away is handed on to another one. */
  index: number;
  /** Only what the user can see is reported as shown. */
  isVisible: boolean;
  metrics: HomeBMetrics;
};

/** A row of cards that scrolls sideways: draws those near the screen and reports each one when it first shows. */
export function useCardRow({ list, index, isVisible, metrics }: CardRow) {
  const positionName = SECTION_POSITION_NAMES[index] ?? '';
  const scroll = useRef<ScrollViewInstance>(null);
  const offset = useRef(0);
  const [place, setPlace] = useState({ index, screen: 0 });
  if (place.index !== index) setPlace({ index, screen: 0 });

  // biome-ignore lint/correctness/useExhaustiveDependencies: another section begins at its first card
  useLayoutEffect(() => {
    if (offset.current === 0) return;
    offset.current = 0;
    scroll.current?.scrollTo({ x: 0, animated: false });
  }, [index]);

  const [reported] = useState(() => new Set<string>());
  const { report, batch } = useMemo(() => {
    function report(card: number) {
      const item = list[card];
      const key = item && `${index} ${card} ${getItemKey(item)}`;
      if (!key || reported.has(key)) return;
      reported.add(key);
      postCard('show', item, positionName);
    }
    return { report, batch: createBatch(report) };
  }, [list, index, positionName, reported]);
  useEffect(() => batch.sendAll, [batch]);

  const forCardsInView = (action: (card: number) => void) => {
    const { first, end } = findCardsInView(metrics, offset.current, list.length);
    for (let card = first; card < end; card += 1) action(card);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: a wider window shows its new cards with the next scroll
  useEffect(() => {
    if (isVisible) forCardsInView(report);
  }, [isVisible, report]);

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    offset.current = nativeEvent.contentOffset.x;
    const screen = Math.max(0, Math.round(offset.current / metrics.windowWidth));
    if (screen !== place.screen) setPlace({ index, screen });
    if (isVisible) forCardsInView(batch.add);
  }

  const edge = place.screen * metrics.windowWidth;
  const near = findCardsBetween(metrics, [edge - metrics.windowWidth, edge + 2 * metrics.windowWidth], list.length);
  const drawnCards = Array.from({ length: near.end - near.first }, (_, card) => near.first + card);
  return { scroll, onScroll, positionName, drawnCards };
}
