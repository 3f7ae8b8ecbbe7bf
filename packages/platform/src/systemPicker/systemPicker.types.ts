/** A copy of the file that the user picked. The app may change it. */
export type PickedFile = {
  uri: string;
  type: 'image' | 'video';
  width: number;
  height: number;
  fileSize: number;
  fileName: string;
  /** Milliseconds. Absent for images. */
  duration?: number;
};

export type PickedAudio = Pick<PickedFile, 'uri' | 'fileName' | 'fileSize'>;

type ImageOptions = {
  /** Lets the user crop the image, freely or to a square. */
  crop?: 'free' | 'square';
  /** From 0 to 1. Default: unchanged. */
  quality?: number;
};

/** The system's own pickers. They resolve to an empty list or undefined if the user cancels. */
export type SystemPicker = {
  /** Picks up to `limit` items. Default: 1. */
  pick: (options: ImageOptions & { kind: 'image' | 'video' | 'any'; limit?: number }) => Promise<PickedFile[]>;
  /** Rejects if the app may not use the camera. */
  takePhoto: (options?: ImageOptions) => Promise<PickedFile | undefined>;
  pickAudio: () => Promise<PickedAudio | undefined>;
};
