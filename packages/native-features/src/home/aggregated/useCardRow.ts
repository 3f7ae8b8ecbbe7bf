import { useDeferredValue, useEffect, useMemo, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { HomeV2Item } from '../homeV2Data';
import { findCardsBetween, findCardsInView } from './cardsInView';
import { getItemKey, postCard, SECTION_POSITION_NAMES } from './categoryEvents';
import type { HomeBMetrics } from './homeBMetrics';

/** A swipe reveals many cards. Their reports are collected for this long and sent together. */
const BATCH_MS = 200;

function createBatch(send: (cardIndex: number) => void) {
  const cardIndexes = new Set<number>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  function flush() {
    clearTimeout(timer);
    timer = undefined;
    cardIndexes.forEach(send);
    cardIndexes.clear();
  }
  return {
    flush,
    add(cardIndex: number) {
      cardIndexes.add(cardIndex);
      timer ??= setTimeout(flush, BATCH_MS);
    },
  };
}

type CardRow = {
  list: HomeV2Item[];
  sectionIndex: number;
  /** Cards are reported as shown only while the section is visible. */
  isVisible: boolean;
  metrics: HomeBMetrics;
};

/** Selects the cards near the screen for rendering, and reports each card when it first becomes visible. */
export function useCardRow({ list, sectionIndex, isVisible, metrics }: CardRow) {
  const positionName = SECTION_POSITION_NAMES[sectionIndex] ?? '';
  const offset = useRef(0);
  const [position, setPosition] = useState({ screen: 0, hasScrolled: false });

  const [reported] = useState(() => new Set<string>());
  // Memoised by hand, as the batch must keep its waiting cards between renders.
  const { report, batch } = useMemo(() => {
    function report(cardIndex: number) {
      const item = list[cardIndex];
      const key = item && `${cardIndex} ${getItemKey(item)}`;
      if (!key || reported.has(key)) return;
      reported.add(key);
      postCard('show', item, positionName);
    }
    return { report, batch: createBatch(report) };
  }, [list, positionName, reported]);
  useEffect(() => batch.flush, [batch]);

  const forEachVisibleCard = (action: (cardIndex: number) => void) => {
    const { first, end } = findCardsInView(metrics, offset.current, list.length);
    for (let index = first; index < end; index += 1) action(index);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: cards that a wider window reveals are reported at the next scroll
  useEffect(() => {
    if (isVisible) forEachVisibleCard(report);
  }, [isVisible, report]);

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    offset.current = nativeEvent.contentOffset.x;
    const screen = Math.max(0, Math.round(offset.current / metrics.windowWidth));
    if (screen !== position.screen || !position.hasScrolled) setPosition({ screen, hasScrolled: true });
    if (isVisible) forEachVisibleCard(batch.add);
  }

  // Renders the cards on the screen first, then one screen width to both sides. Their images load at the first scroll.
  const margin = useDeferredValue(metrics.windowWidth, 0);
  const left = position.screen * metrics.windowWidth;
  const near = findCardsBetween(metrics, [left - margin, left + metrics.windowWidth + margin], list.length);
  const cardIndexes = Array.from({ length: near.end - near.first }, (_, index) => near.first + index);
  const firstWithoutImage = position.hasScrolled ? list.length : findCardsInView(metrics, 0, list.length).end;
  return { onScroll, positionName, cardIndexes, firstWithoutImage };
}
