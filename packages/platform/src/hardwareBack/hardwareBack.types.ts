/** Answers true when it dealt with the press. The listener added last is asked first. */
export type BackListener = () => boolean;

export type HardwareBack = {
  /** Returns the function that removes the listener. */
  addListener: (listener: BackListener) => () => void;
};
