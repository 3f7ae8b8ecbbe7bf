/** The share of the banner that has to be scrolled away until the bar above it is opaque. */
const OPAQUE_AFTER = 0.1;

export const getBarOpacity = (offset: number, bannerHeight: number) =>
  offset <= 0 ? 0 : Math.min(offset / (bannerHeight * OPAQUE_AFTER), 1);
