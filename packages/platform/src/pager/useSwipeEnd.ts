/** Phones turn to the page that they are told, whatever a finger started before. */
export const useSwipeEnd = (_scroll: unknown) => ({
  watchTouch() {},
  watchScroll() {},
  afterSwipe: (turn: () => void) => turn(),
  isTurnWaiting: () => false,
});
