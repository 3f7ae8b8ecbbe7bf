import { View } from 'react-native';
import type { DragAreaProps } from './DragArea.types';

/** A view in which things can be dragged. A phone leaves the finger to whoever responds to it. */
export const DragArea = ({ isDragging, ...props }: DragAreaProps) => <View {...props} />;
