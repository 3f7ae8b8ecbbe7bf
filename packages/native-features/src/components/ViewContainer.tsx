import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { overridable } from './overrides';

/** Adds the top and bottom safe area insets. They override paddings in `style`. */
export const ViewContainer = overridable('ViewContainer', DefaultViewContainer);

function DefaultViewContainer({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  const { top, bottom } = useSafeAreaInsets();
  return <View style={[style, { paddingTop: Math.max(top, 0), paddingBottom: Math.max(bottom, 0) }]}>{children}</View>;
}
