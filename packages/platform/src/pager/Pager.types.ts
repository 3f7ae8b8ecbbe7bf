import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type PagerHandle = {
  setPage: (index: number) => void;
  setPageWithoutAnimation: (index: number) => void;
};

export type PagerProps = {
  ref?: Ref<PagerHandle>;
  initialPage?: number;
  /** Gets the scroll position in pages: 1.5 is halfway between the second and the third page. */
  onScroll?: (position: number) => void;
  onPageSelected?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};
