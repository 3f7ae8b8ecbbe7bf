export type VideoFrames = {
  /** False on a phone whose installed app came without the facility. */
  isAvailable: boolean;
  /** Makes a picture file of a local or remote video and returns its address. */
  take: (video: string, options?: FrameOptions) => Promise<string>;
};

export type FrameOptions = {
  /** Milliseconds from the start. */
  time?: number;
  /** From 0 to 1. */
  quality?: number;
  /** For a remote video. */
  headers?: Record<string, string>;
};
