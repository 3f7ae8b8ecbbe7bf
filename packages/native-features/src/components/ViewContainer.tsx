import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { overridable } from './overrides';

/** Keeps its children clear of the status bar and the bottom edge. The insets win over paddings in `style`. */
export const ViewContainer = overridable('ViewContainer', UsualViewContainer);

function UsualViewContainer({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  const { top, bottom } = useSafeAreaInsets();
  return <View style={[style, { paddingTop: Math.max(top, 0), paddingBottom: Math.max(bottom, 0) }]}>{children}</View>;
}
