import type { ViewProps } from 'react-native';

export type DragAreaProps = ViewProps & {
  /** Asked at every move of a finger: what is dragged must not take the page along. */
  isDragging: () => boolean;
};
