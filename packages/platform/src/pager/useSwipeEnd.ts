/** Does nothing, as phones can change the page even during a swipe. */
export const useSwipeEnd = (_scroll: unknown) => ({
  handleTouchStart() {},
  handleScroll() {},
  runAfterSwipe: (changePage: () => void) => changePage(),
  isPageChangePending: () => false,
});
