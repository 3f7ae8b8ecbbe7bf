import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { replaceable } from './hostParts';

/** Keeps its children clear of the status bar and the bottom edge. The insets win over paddings in `style`. */
export const ViewContainer = replaceable('ViewContainer', UsualViewContainer);

function UsualViewContainer({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  const { top, bottom } = useSafeAreaInsets();
  return <View style={[style, { paddingTop: Math.max(top, 0), paddingBottom: Math.max(bottom, 0) }]}>{children}</View>;
}
