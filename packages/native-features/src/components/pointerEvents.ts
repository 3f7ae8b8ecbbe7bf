/** What receives the touches on a layer that covers the screen. */
export const PointerEventsType = {
  /** The layer and its content, but not the page below. */
  auto: 'auto',
  /** Only the page below. */
  none: 'none',
  /** The content of the layer, and around it the page below. */
  boxNone: 'box-none',
  /** Only the layer itself, neither its content nor the page below. */
  boxOnly: 'box-only',
} as const;

export type PointerEventsType = (typeof PointerEventsType)[keyof typeof PointerEventsType];

/** Whether the page below can be used. */
export const isPassThrough = (pointerEvents: PointerEventsType = 'auto') =>
  pointerEvents === 'none' || pointerEvents === 'box-none';
