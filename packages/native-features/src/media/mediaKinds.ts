import type { MediaKind } from 'platform/src/gallery/gallery.types';

export type { MediaKind } from 'platform/src/gallery/gallery.types';

export const file_type = { image: 'image', video: 'video', audio: 'audio' } as const satisfies {
  [Kind in MediaKind]: Kind;
};

export const MEDIA_KIND_NAMES: Record<MediaKind, string> = { image: '图片', video: '视频', audio: '音频' };

/** What a result work consists of. */
export const WorkCollectionType = { Video: 1, Image: 2 } as const;
export type WorkCollectionType = (typeof WorkCollectionType)[keyof typeof WorkCollectionType];

/** A file that the user picked in the app's own album pages. */
export type PickedMediaAsset = {
  /** The album's id of it. */
  id: string;
  /** The local file's address, or the album's own when there is no file. */
  uri: string;
  localUri?: string;
  /** An iPhone's "ph://" address, which image views open; "" elsewhere. */
  originUri: string;
  filename?: string;
  /** Pixels, 0 for sounds. */
  width: number;
  height: number;
  /** Seconds, 0 for images. */
  duration: number;
  /** Bytes, for sounds only; 0 when unknown. */
  size: number;
  /** Bytes, when the album reports them. */
  fileSize?: number;
  mediaType: MediaKind;
  file_type: MediaKind;
};

/** An image in a page's list: picked from the album, or known by its web address from an earlier task. */
export type PickedImage = Pick<PickedMediaAsset, 'id' | 'uri'> & Partial<PickedMediaAsset>;
