import Svg, { Circle, G, Path, Rect, type SvgProps } from 'react-native-svg';

/** A cross in a circle, below a dialog. Always light grey. */
export const DialogCloseIcon = (props: SvgProps) => (
  <Svg width={52} height={52} viewBox="0 0 52 52" fill="none" {...props}>
    <Circle cx={26} cy={26} r={24} stroke="#EEEEEE" strokeWidth={3.5} />
    <Path d="M18 18 34 34M34 18 18 34" stroke="#EEEEEE" strokeWidth={3.5} strokeLinecap="round" />
  </Svg>
);

/** A cross with wide margins, which make it easy to press. */
export const CloseIcon = (props: SvgProps) => (
  <Svg width={72} height={72} viewBox="0 0 72 72" fill="none" {...props}>
    <Path d="M26 26 46 46M46 26 26 46" stroke="currentColor" strokeWidth={4} strokeLinecap="round" />
  </Svg>
);

export const SuccessIcon = (props: SvgProps) => (
  <Svg width={64} height={64} viewBox="0 0 64 64" fill="none" {...props}>
    <Circle cx={32} cy={32} r={27} stroke="currentColor" strokeWidth={3.9} />
    <Path
      d="m20.5 33 8 8L44 25.5"
      stroke="currentColor"
      strokeWidth={3.9}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

/** Only the circle follows `color`; the exclamation mark stays white. */
export const FailIcon = (props: SvgProps) => (
  <Svg width={64} height={64} viewBox="0 0 64 64" fill="none" {...props}>
    <Circle cx={32} cy={32} r={27} stroke="currentColor" strokeWidth={3.9} />
    <Rect x={29.9} y={18} width={4.2} height={18.5} rx={2.1} fill="#FFF" />
    <Circle cx={32} cy={43.5} r={2.7} fill="#FFF" />
  </Svg>
);

/** Two chain links. Always white. */
export const LinkIcon = (props: SvgProps) => (
  <Svg width={41} height={41} viewBox="0 0 41 41" fill="none" {...props}>
    <G transform="rotate(-45 20.5 20.5)" stroke="#FFFFFF" strokeWidth={2.1} strokeLinecap="round">
      <Path d="M15.5 23a6.5 6.5 0 0 0 6 4h11a6.5 6.5 0 0 0 0-13h-4" />
      <Path d="M25.5 18a6.5 6.5 0 0 0-6-4h-11a6.5 6.5 0 0 0 0 13h4" />
    </G>
  </Svg>
);

export const ChevronRightIcon = (props: SvgProps) => (
  <Svg width={9} height={16} viewBox="0 0 9 16" fill="none" {...props}>
    <Path d="m1.5 2 6 6-6 6" stroke="currentColor" strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);

/** Always grey. Rotate it by 180 degrees to point down. */
export const ChevronUpIcon = (props: SvgProps) => (
  <Svg width={32} height={33} viewBox="0 0 32 33" fill="none" {...props}>
    <Path d="m8 20.5 8-8 8 8" stroke="#6A6F77" strokeWidth={3} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);

export const HelpIcon = (props: SvgProps) => (
  <Svg width={30} height={30} viewBox="0 0 30 30" fill="none" {...props}>
    <Circle cx={15} cy={15} r={11.5} stroke="currentColor" strokeWidth={2.2} />
    <Path
      d="M11.6 12.2a3.4 3.4 0 1 1 5 3c-1 .55-1.6 1.2-1.6 2.1"
      stroke="currentColor"
      strokeWidth={2.2}
      strokeLinecap="round"
    />
    <Circle cx={15} cy={20.9} r={1.35} fill="currentColor" />
  </Svg>
);

export const MusicNoteIcon = (props: SvgProps) => (
  <Svg width={40} height={40} viewBox="0 0 40 40" fill="none" {...props}>
    <Path
      d="M14.5 10.6a2 2 0 0 1 1.67-1.97l14-2.33a2 2 0 0 1 2.33 1.97V26h-3V11.6l-12 2V29h-3zM7.5 29a5 4.2 0 1 1 10 0 5 4.2 0 1 1-10 0zM22.5 26a5 4.2 0 1 1 10 0 5 4.2 0 1 1-10 0z"
      fill="currentColor"
      fillOpacity={0.765}
    />
  </Svg>
);
