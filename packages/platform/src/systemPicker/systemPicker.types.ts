/** A copy of what the user picked, which the app may read and change. */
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

export type PickedSound = Pick<PickedFile, 'uri' | 'fileName' | 'fileSize'>;

type PictureOptions = {
  /** Lets the user cut the picture, freely or to a square, before it is handed over. */
  crop?: 'free' | 'square';
  /** From 0 to 1. Without it the picture stays as it is. */
  quality?: number;
};

/** The system's own windows for choosing. Who leaves them without a choice gives an empty list, or nothing. */
export type SystemPicker = {
  /** Picks one item, or up to `limit`. */
  pick: (options: PictureOptions & { kind: 'image' | 'video' | 'any'; limit?: number }) => Promise<PickedFile[]>;
  /** Rejects when the app may not use the camera. */
  takePhoto: (options?: PictureOptions) => Promise<PickedFile | undefined>;
  pickSound: () => Promise<PickedSound | undefined>;
};
