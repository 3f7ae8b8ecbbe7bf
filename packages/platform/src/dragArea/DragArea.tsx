import { View } from 'react-native';
import type { DragAreaProps } from './DragArea.types';

/** Contains draggable items. On phones, the item's responder already prevents scrolling during a drag. */
export const DragArea = ({ isDragging, ...props }: DragAreaProps) => <View {...props} />;
