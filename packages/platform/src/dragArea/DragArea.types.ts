import type { ViewProps } from 'react-native';

export type DragAreaProps = ViewProps & {
  /** Called on every move of a finger. While it returns true, the page does not scroll. */
  isDragging: () => boolean;
};
