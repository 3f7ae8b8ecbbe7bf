import { PressableDebounce } from 'native-features/src/components/PressableDebounce';
import { rpx } from 'native-features/src/core/theme/rpx';
import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

/** The back button of light pages. */
export const BackChevron = ({ style, onPress }: { style?: StyleProp<ViewStyle>; onPress: () => void }) => (
  <PressableDebounce accessibilityRole="button" accessibilityLabel="返回" style={style} onPress={onPress}>
    <Svg width={rpx(88)} height={rpx(88)} viewBox="0 0 88 88" fill="none">
      <Path
        d="M49.595 29 35 44.46 49.595 59"
        stroke="#222"
        strokeWidth={3}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  </PressableDebounce>
);
