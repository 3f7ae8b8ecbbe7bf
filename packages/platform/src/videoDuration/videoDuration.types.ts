export type VideoDuration = {
  /** The length of a video in seconds, without showing it. Rejects when the video doesn't tell one above 0. */
  read: (video: string, options: ReadOptions) => Promise<number>;
};

type ReadOptions = {
  /** For a remote video. */
  headers?: Record<string, string>;
  /** Ends the reading: the video then loads no further. */
  signal: AbortSignal;
};
