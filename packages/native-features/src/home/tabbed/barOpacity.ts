/** The bar is opaque once this share of the banner has scrolled out of view. */
const OPAQUE_AFTER = 0.1;

export const getBarOpacity = (offset: number, bannerHeight: number) =>
  offset <= 0 ? 0 : Math.min(offset / (bannerHeight * OPAQUE_AFTER), 1);
