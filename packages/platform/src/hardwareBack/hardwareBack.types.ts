/** Returns what a press of the back key does. Undefined: the router goes back, or closes the app. */
export type GetBackHandler = () => (() => void) | undefined;

export type HardwareBack = {
  /** Calls `getBackHandler` on each press. Replaces the previous one. */
  listen: (getBackHandler: GetBackHandler) => void;
};
