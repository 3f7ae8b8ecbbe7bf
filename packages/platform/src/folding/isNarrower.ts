type Size = { width: number; height: number };

const getShorterSide = ({ width, height }: Size) => Math.min(width, height);

/** Rotating a phone or tablet doesn't change the shorter side. Another resolution can change it by a few units. */
export const isNarrower = (display: Size, displayAtStart: Size) =>
  getShorterSide(display) < getShorterSide(displayAtStart) * 0.95;
