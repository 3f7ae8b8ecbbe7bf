/*
 * Draws the vector shapes of the progress page. The caller's props are spread after the defaults,
 * so size and other attributes can be overridden. The arrow and the connector take their colour
 * from `color` through currentColor, while the tick, the failure mark and the panel have fixed
 * colours.
 */
import Svg, { Circle, Defs, Line, LinearGradient, Path, Stop, type SvgProps } from 'react-native-svg';

/** Points at the current step. */
export const PointerArrow = (props: SvgProps) => (
  <Svg width={12} height={17} viewBox="0 0 12 17" {...props}>
    <Path d="M2 3.2v10.6L10 8.5z" fill="currentColor" stroke="currentColor" strokeWidth={3} strokeLinejoin="round" />
  </Svg>
);

/**
 * A greater `height` alone does not lengthen the line, since the viewBox stays 2 by 68 and keeps
 * its proportions.
 */
export const DashedConnector = (props: SvgProps) => (
  <Svg width={2} height={68} viewBox="0 0 2 68" {...props}>
    <Line x1={1} y1={0} x2={1} y2={68} stroke="currentColor" strokeWidth={2} strokeDasharray="4 2" />
  </Svg>
);

export const SuccessTick = (props: SvgProps) => (
  <Svg width={40} height={40} viewBox="0 0 40 40" fill="none" {...props}>
    <Circle cx={20} cy={20} r={18} fill="#00CD8B" />
    <Path d="m12.5 20.8 5 5 10-10.6" stroke="#FFF" strokeWidth={3.4} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);

export const FailureMark = (props: SvgProps) => (
  <Svg width={40} height={40} viewBox="0 0 40 40" fill="none" {...props}>
    <Circle cx={20} cy={20} r={18} fill="#FF665E" />
    <Path d="M20 11.5v10" stroke="#FFF" strokeWidth={3.4} strokeLinecap="round" />
    <Circle cx={20} cy={27.8} r={2.1} fill="#FFF" />
  </Svg>
);

/**
 * In viewBox units. `slope` is the horizontal run of the tab's right edge, here from x 176 to 232.
 */
const PANEL = { width: 670, height: 872, radius: 32, tabWidth: 176, tabHeight: 64, slope: 56 };

/**
 * Runs clockwise from the left side. The outline stays 1 unit inside the box so that the stroke of
 * width 2 is not cut off. With height 872 the right side runs from y 96 down to 840. Heights below
 * 128 would make the sides run backwards, as the tab and two corners need 64 + 32 + 32.
 */
function getPanelPath(height: number) {
  const { width, radius, tabWidth, tabHeight, slope } = PANEL;
  const corner = (x: number, y: number) => `A${radius} ${radius} 0 0 1 ${x} ${y}`;
  // Both control points share this x, 176 + 28 = 204, so the curve leaves the tab and meets the
  // card's top edge horizontally.
  const middle = tabWidth + slope / 2;
  return [
    `M1 ${radius}${corner(radius, 1)}H${tabWidth}`,
    `C${middle} 1 ${middle} ${tabHeight} ${tabWidth + slope} ${tabHeight}`,
    `H${width - radius}${corner(width - 1, tabHeight + radius)}V${height - radius}`,
    `${corner(width - radius, height - 1)}H${radius}${corner(1, height - radius)}Z`,
  ].join('');
}

/** A card with a tab at the top left. `naturalHeight` extends its sides without stretching the corners. */
export function PanelShape({ naturalHeight = PANEL.height, ...props }: SvgProps & { naturalHeight?: number }) {
  // The viewBox grows with the height, so the scale stays 1. Both gradients run from 0 to 1 of the
  // shape and therefore fade out at the bottom of any height.
  return (
    <Svg
      width={PANEL.width}
      height={naturalHeight}
      viewBox={`0 0 ${PANEL.width} ${naturalHeight}`}
      fill="none"
      {...props}
    >
      <Defs>
        <LinearGradient id="panel-fill" x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#363636" />
          <Stop offset={1} stopColor="#363636" stopOpacity={0} />
        </LinearGradient>
        <LinearGradient id="panel-edge" x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#C8C8C8" stopOpacity={0.238} />
          <Stop offset={1} stopColor="#979797" stopOpacity={0} />
        </LinearGradient>
      </Defs>
      <Path d={getPanelPath(naturalHeight)} fill="url(#panel-fill)" stroke="url(#panel-edge)" strokeWidth={2} />
    </Svg>
  );
}
