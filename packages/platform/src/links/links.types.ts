export type Links = {
  /** The link that started the app, if one did. */
  getLaunchLink: () => Promise<string | null>;
  /** Links that arrive while the app runs. Returns the function that removes the listener. */
  addListener: (listener: (url: string) => void) => () => void;
  /** Lets links that arrive open their pages. On phones the router asks for them, through routes/+native-intent. */
  openPagesThrough: (open: (event: { path: string; initial: boolean }) => unknown) => void;
};
