import Svg, { Path, type SvgProps } from 'react-native-svg';
import { COLORS } from '../core/theme/designTokens';

export const CheckMarkIcon = ({ color = COLORS.accent, ...props }: SvgProps) => (
  <Svg width={40} height={40} viewBox="0 0 40 40" fill="none" color={color} {...props}>
    <Path
      d="M6 21.53 14.382 30 34 11"
      stroke="currentColor"
      strokeWidth={5}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
