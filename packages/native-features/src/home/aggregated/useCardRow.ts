import { useDeferredValue, useEffect, useMemo, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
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
  /** The section's place on the home. */
  index: number;
  /** Only what the user can see is reported as shown. */
  isVisible: boolean;
  metrics: HomeBMetrics;
};

/** A row of cards that scrolls sideways: draws those near the screen and reports each one when it first shows. */
export function useCardRow({ list, index, isVisible, metrics }: CardRow) {
  const positionName = SECTION_POSITION_NAMES[index] ?? '';
  const offset = useRef(0);
  const [place, setPlace] = useState({ screen: 0, hasScrolled: false });

  const [reported] = useState(() => new Set<string>());
  // By hand: a batch holds the cards that wait to be sent.
  const { report, batch } = useMemo(() => {
    function report(card: number) {
      const item = list[card];
      const key = item && `${card} ${getItemKey(item)}`;
      if (!key || reported.has(key)) return;
      reported.add(key);
      postCard('show', item, positionName);
    }
    return { report, batch: createBatch(report) };
  }, [list, positionName, reported]);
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
    if (screen !== place.screen || !place.hasScrolled) setPlace({ screen, hasScrolled: true });
    if (isVisible) forCardsInView(batch.add);
  }

  // What is on the screen comes first, then a screen to either side. Its pictures can wait until somebody scrolls.
  const margin = useDeferredValue(metrics.windowWidth, 0);
  const left = place.screen * metrics.windowWidth;
  const near = findCardsBetween(metrics, [left - margin, left + metrics.windowWidth + margin], list.length);
  const cards = Array.from({ length: near.end - near.first }, (_, card) => near.first + card);
  const firstWithoutPicture = place.hasScrolled ? list.length : findCardsInView(metrics, 0, list.length).end;
  return { onScroll, positionName, cards, firstWithoutPicture };
}
