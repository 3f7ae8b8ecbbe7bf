import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect, type SvgProps } from 'react-native-svg';
import { COLORS, RADII } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

/** Always white. */
export const PlayIcon = ({ style, ...props }: SvgProps) => (
  // Without `position`, browsers draw the icon below the image.
  <Svg width={46} height={46} viewBox="0 0 46 46" fill="none" style={[{ position: 'relative' }, style]} {...props}>
    <Path
      d="M14.5 11v24L35.5 23z"
      fill="#FFFFFF"
      stroke="#FFFFFF"
      strokeWidth={5}
      strokeLinejoin="round"
      opacity={0.9}
    />
  </Svg>
);

/** A play icon on a dark round background, which makes it visible on any image. */
export const PlayBadge = ({ size }: { size: number }) => (
  <View style={[styles.background, { padding: size * 0.2 }]}>
    <PlayIcon width={size} height={size} />
  </View>
);

/** Always white. */
export const PauseIcon = (props: SvgProps) => (
  <Svg width={70} height={70} viewBox="0 0 70 70" fill="none" {...props}>
    <Rect x={19} y={16} width={11} height={38} rx={5} fill="#FFFFFF" />
    <Rect x={40} y={16} width={11} height={38} rx={5} fill="#FFFFFF" />
  </Svg>
);

/** Two arrows that point away from each other. Always white. */
export const ReplaceIcon = (props: SvgProps) => (
  <Svg width={41} height={41} viewBox="0 0 41 41" fill="none" {...props}>
    <Path
      d="M31.3 16.5H10.8l6-3.7M10.8 25.2h20.5l-6 3.6"
      stroke="#FFFFFF"
      strokeWidth={2.057}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

const styles = StyleSheet.create({
  background: { borderRadius: rpx(RADII.pill), backgroundColor: COLORS.scrim },
});
