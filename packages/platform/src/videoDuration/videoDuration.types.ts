export type VideoDuration = {
  /** The duration of a video in seconds. Rejects if the video doesn't report one above 0. */
  read: (video: string, options: ReadOptions) => Promise<number>;
};

type ReadOptions = {
  /** For a remote video. */
  headers?: Record<string, string>;
  /** Stops loading the video. */
  signal: AbortSignal;
};
