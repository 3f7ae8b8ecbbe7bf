import { useMemo } from 'react';
import { type ImageStyle, StyleSheet, type TextStyle, useWindowDimensions, type ViewStyle } from 'react-native';

const DESIGN_WIDTH = 750;
/** Wider windows (tablets, unfolded phones) show their content in a column of this width. */
const MAX_CONTENT_WIDTH = 430;

type ResponsiveWindow = { width: number; height: number; contentWidth: number };

export const createResponsiveWindow = (width: number, height: number): ResponsiveWindow => ({
  width,
  height,
  contentWidth: Math.min(width, MAX_CONTENT_WIDTH),
});

/** Converts design units into lengths for a layout of this width. */
export const createResponsiveRpx = (width: number) => (length: number) => Math.round((length * width) / DESIGN_WIDTH);

type ColumnRules = {
  minColumns: number;
  maxColumns: number;
  minItemWidth: number;
  gap: number;
  containerWidth: number;
};

function getColumns({ minColumns, maxColumns, minItemWidth, gap, containerWidth }: ColumnRules) {
  const fittingCount = Math.floor((containerWidth + gap) / (minItemWidth + gap));
  const columns = Math.max(minColumns, Math.min(maxColumns, fittingCount));
  return { columns, itemWidth: Math.floor((containerWidth - gap * (columns - 1)) / columns) };
}

/** How layouts adapt to the window: `fixedContent` has a maximum width, `fluidMedia` fills the window. */
export function createResponsiveStrategies(window: ResponsiveWindow) {
  const { width, contentWidth } = window;
  const lockedRpx = createResponsiveRpx(contentWidth);
  return {
    window,
    fixedContent: { rpx: lockedRpx, width: contentWidth, contentWidth, window },
    fixedNavigation: { rpx: lockedRpx, width: contentWidth, window },
    fluidMedia: { rpx: createResponsiveRpx(width), width, window },
    elasticSpace: {
      /** Spreads the items of a full row over its width, and keeps those of a short row together. */
      getJustifyContent: (itemWidth: number, count: number) =>
        itemWidth * (count + 1) > contentWidth ? ('space-between' as const) : ('flex-start' as const),
    },
    dynamicGrid: { getColumns },
  };
}

export type ResponsiveStrategies = ReturnType<typeof createResponsiveStrategies>;

/** The same object for all components until the window changes, so they can use it as a dependency. */
let currentStrategies = createResponsiveStrategies(createResponsiveWindow(DESIGN_WIDTH, 0));

export function useResponsiveStrategies(): ResponsiveStrategies {
  const { width, height } = useWindowDimensions();
  if (currentStrategies.window.width !== width || currentStrategies.window.height !== height) {
    currentStrategies = createResponsiveStrategies(createResponsiveWindow(width, height));
  }
  return currentStrategies;
}

export const useResponsiveWindow = () => useResponsiveStrategies().window;

type StyleContext = { rpxLocked: (length: number) => number; width: number };

/** Creates a new style sheet when the window or one of the `keys` changes. */
export function useResponsiveStyles<Styles extends Record<string, ViewStyle | TextStyle | ImageStyle>>(
  factory: (context: StyleContext) => Styles,
  keys: readonly unknown[] = [],
) {
  const { fixedContent } = useResponsiveStrategies();
  // biome-ignore lint/correctness/useExhaustiveDependencies: callers list the dependencies of `factory` in `keys`
  return useMemo(
    () => StyleSheet.create(factory({ rpxLocked: fixedContent.rpx, width: fixedContent.contentWidth })),
    [fixedContent, ...keys],
  );
}
