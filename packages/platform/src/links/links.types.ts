export type Links = {
  /** The link that started the app. Null if the user started it without a link. */
  getLaunchLink: () => Promise<string | null>;
  /** Links that arrive while the app runs. Returns the function that removes the listener. */
  addListener: (listener: (url: string) => void) => () => void;
  /** Browsers only: sets the function that opens the page of a link. On phones the router calls routes/+native-intent. */
  setPageOpener: (open: (event: { path: string; initial: boolean }) => unknown) => void;
};
