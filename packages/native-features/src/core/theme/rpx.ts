import { Dimensions } from 'react-native';

const DESIGN_WIDTH = 750;
const MAX_LAYOUT_SCALE = 1.15;
const MIN_FONT_SCALE = 0.9;
const MAX_FONT_SCALE = 1.08;

export function createScale(width: number) {
  const ratio = Math.max(width, 1) / DESIGN_WIDTH;
  return {
    layout: Math.min(ratio, MAX_LAYOUT_SCALE),
    font: Math.min(Math.max(ratio, MIN_FONT_SCALE), MAX_FONT_SCALE),
  };
}

export function createRpx(width: number) {
  const { layout } = createScale(width);
  return (length: number) => Math.round(length * layout);
}

export const getWindowWidth = () => Dimensions.get('window').width;
export const getWindowHeight = () => Dimensions.get('window').height;

/**
 * Converts design units to pixels. On phones, the window is 750 units wide. Does not adapt to later changes of the window,
 * unlike `useResponsiveStyles`.
 */
export const rpx = (length: number) => createRpx(getWindowWidth())(length);

type WindowSizeClass = 'compact' | 'medium' | 'expanded';

export function getWindowSizeClass(width: number): WindowSizeClass {
  if (width < 600) return 'compact';
  return width < 840 ? 'medium' : 'expanded';
}
