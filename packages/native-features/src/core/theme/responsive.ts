import { useMemo } from 'react';
import { type ImageStyle, StyleSheet, type TextStyle, useWindowDimensions, type ViewStyle } from 'react-native';

const DESIGN_WIDTH = 750;
/** Wider windows (tablets, unfolded phones) keep their content in a column of this width. */
const MAX_CONTENT_WIDTH = 430;

type ResponsiveWindow = { width: number; height: number; contentWidth: number };

export const createResponsiveWindow = (width: number, height: number): ResponsiveWindow => ({
  width,
  height,
  contentWidth: Math.min(width, MAX_CONTENT_WIDTH),
});

/** Turns design units into lengths for a layout of that width. */
export const createResponsiveRpx = (width: number) => (length: number) => Math.round((length * width) / DESIGN_WIDTH);

type ColumnRules = {
  minColumns: number;
  maxColumns: number;
  minItemWidth: number;
  gap: number;
  containerWidth: number;
};

function getColumns({ minColumns, maxColumns, minItemWidth, gap, containerWidth }: ColumnRules) {
  const fitting = Math.floor((containerWidth + gap) / (minItemWidth + gap));
  const columns = Math.max(minColumns, Math.min(maxColumns, fitting));
  return { columns, itemWidth: Math.floor((containerWidth - gap * (columns - 1)) / columns) };
}

/** The ways in which layouts follow the window: `fixedContent` stops growing, `fluidMedia` fills it. */
export function createResponsiveStrategies(window: ResponsiveWindow) {
  const { width, contentWidth } = window;
  const lockedRpx = createResponsiveRpx(contentWidth);
  return {
    window,
    fixedContent: { rpx: lockedRpx, width: contentWidth, contentWidth, window },
    fixedNavigation: { rpx: lockedRpx, width: contentWidth, window },
    fluidMedia: { rpx: createResponsiveRpx(width), width, window },
    elasticSpace: {
      /** Spreads a full row over its width; a row with few items keeps them together. */
      getJustifyContent: (itemWidth: number, count: number) =>
        itemWidth * (count + 1) > contentWidth ? ('space-between' as const) : ('flex-start' as const),
    },
    dynamicGrid: { getColumns },
  };
}

export type ResponsiveStrategies = ReturnType<typeof createResponsiveStrategies>;

/** One record for all components, so that they can key what they compute on it. */
let latest = createResponsiveStrategies(createResponsiveWindow(DESIGN_WIDTH, 0));

export function useResponsiveStrategies(): ResponsiveStrategies {
  const { width, height } = useWindowDimensions();
  if (latest.window.width !== width || latest.window.height !== height) {
    latest = createResponsiveStrategies(createResponsiveWindow(width, height));
  }
  return latest;
}

export const useResponsiveWindow = () => useResponsiveStrategies().window;

type StyleContext = { rpxLocked: (length: number) => number; width: number };

/** A style sheet made anew when the window or one of the keys changes. */
export function useResponsiveStyles<Styles extends Record<string, ViewStyle | TextStyle | ImageStyle>>(
  factory: (context: StyleContext) => Styles,
  keys: readonly unknown[] = [],
) {
  const { fixedContent } = useResponsiveStrategies();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names what its factory reads
  return useMemo(
    () => StyleSheet.create(factory({ rpxLocked: fixedContent.rpx, width: fixedContent.contentWidth })),
    [fixedContent, ...keys],
  );
}
