/** How a layer that covers the screen treats touches. */
export const PointerEventsType = {
  /** The layer and what it holds take them; nothing beneath reacts. */
  auto: 'auto',
  /** All go to the page beneath. */
  none: 'none',
  /** Only what the layer holds takes them. */
  boxNone: 'box-none',
  /** Only the layer takes them; neither what it holds nor the page beneath reacts. */
  boxOnly: 'box-only',
} as const;

export type PointerEventsType = (typeof PointerEventsType)[keyof typeof PointerEventsType];

/** Whether the page beneath can be used. */
export const letsTouchesThrough = (pointerEvents: PointerEventsType = 'auto') =>
  pointerEvents === 'none' || pointerEvents === 'box-none';
