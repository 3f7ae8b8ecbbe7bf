/** Something that happened to an update, for logs and the developer tools. */
export type CodeUpdateEvent = { type: string; data: Record<string, unknown> };

export type CodeUpdateOptions = {
  onEvent: (event: CodeUpdateEvent) => void;
  onDownloaded: (hash: string) => void;
};

export type CodeUpdates = {
  /** Hash of the downloaded code that is running; empty for the code the app was installed with. */
  currentHash: string;
  /** Looks for new code once and downloads it. It runs from the next start on, never at once. */
  start: (options: CodeUpdateOptions) => void;
};
