import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type PagerHandle = {
  setPage: (index: number) => void;
  setPageWithoutAnimation: (index: number) => void;
};

export type PagerProps = {
  ref?: Ref<PagerHandle>;
  initialPage?: number;
  /** Where the pages are right now, in pages from the left: 1.5 is halfway from the second to the third. */
  onScroll?: (position: number) => void;
  onPageSelected?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};
