export type Links = {
  /** The link that started the app, if one did. */
  getLaunchLink: () => Promise<string | null>;
  /** Links that arrive while the app runs. Returns the function that removes the listener. */
  addListener: (listener: (url: string) => void) => () => void;
  /**
   * Lets incoming links open pages, their addresses rewritten first. On phones the router does that itself
   * through routes/+native-intent.
   */
  openPagesThrough: (rewrite: (event: { path: string; initial: boolean }) => string) => void;
};
