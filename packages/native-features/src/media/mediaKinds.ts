import type { MediaKind } from 'platform/src/gallery/gallery.types';

export type { MediaKind } from 'platform/src/gallery/gallery.types';

export const file_type = { image: 'image', video: 'video', audio: 'audio' } as const satisfies {
  [Kind in MediaKind]: Kind;
};

export const MEDIA_KIND_NAMES: Record<MediaKind, string> = { image: '图片', video: '视频', audio: '音频' };

/** The kind of files in the result of a task. */
export const WorkCollectionType = { Video: 1, Image: 2 } as const;
export type WorkCollectionType = (typeof WorkCollectionType)[keyof typeof WorkCollectionType];

/** A file that the user has picked in the app's album picker. */
export type PickedMediaAsset = {
  /** Id in the album. */
  id: string;
  /** URI of the local file, or in the album if there is no file. */
  uri: string;
  localUri?: string;
  /** An iPhone's "ph://" URI, which image views can open. Empty on other phones. */
  originUri: string;
  filename?: string;
  /** Pixels. 0 for audio. */
  width: number;
  height: number;
  /** Seconds. 0 for images. */
  duration: number;
  /** Bytes. Only set for audio, otherwise 0. */
  size: number;
  /** Bytes. Only set if the album reports them. */
  fileSize?: number;
  mediaType: MediaKind;
  file_type: MediaKind;
};

/** An image in a form: picked from the album, or already online and only known by its URL. */
export type PickedImage = Pick<PickedMediaAsset, 'id' | 'uri'> & Partial<PickedMediaAsset>;
