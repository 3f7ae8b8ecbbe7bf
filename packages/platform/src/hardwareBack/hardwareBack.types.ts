/** What a press does now. Undefined: the app leaves it to the navigator, and from its first page to the system. */
export type FindBack = () => (() => void) | undefined;

export type HardwareBack = {
  /** Asks this one at each press, in place of whoever was asked before. */
  listen: (findBack: FindBack) => void;
};
