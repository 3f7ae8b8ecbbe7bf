/** For logs and the developer tools. */
export type CodeUpdateEvent = { type: string; data: Record<string, unknown> };

export type CodeUpdateOptions = {
  onEvent: (event: CodeUpdateEvent) => void;
  onDownloaded: (hash: string) => void;
};

export type CodeUpdates = {
  /** Hash of the running code. Empty for the code that the app was installed with. */
  currentHash: string;
  /** Downloads new code if there is any. It runs after the next start of the app. */
  start: (options: CodeUpdateOptions) => void;
};
