export type VideoFrames = {
  /** False if the installed app lacks the native module. */
  isAvailable: boolean;
  /** Saves a frame of a local or remote video as an image. Resolves to the URI of the image. */
  saveFrame: (video: string, options?: FrameOptions) => Promise<string>;
};

export type FrameOptions = {
  /** Milliseconds from the start. */
  time?: number;
  /** From 0 to 1. */
  quality?: number;
  /** For a remote video. */
  headers?: Record<string, string>;
};
