export type MediaKind = 'image' | 'video' | 'audio';

export type GalleryAsset = {
  id: string;
  /** Only for showing the asset as an image, for a video one of its frames. The file itself is at `localUri`. */
  uri: string;
  filename: string;
  /** Pixels. 0 if unknown, and for audio. */
  width: number;
  height: number;
  /** Seconds. 0 for images. */
  duration: number;
  mediaType: MediaKind;
};

export type GalleryAlbum = { id: string; title: string; coverUri: string };

/**
 * "limited": only for photos and videos that the user has selected. "blocked": the user can only change it in the system's
 * settings.
 */
export type GalleryAccess = 'granted' | 'limited' | 'denied' | 'blocked';

export type AssetQuery = { kind: MediaKind; albumId?: string; offset: number; limit: number };

/** The phone's photos, videos and, on Android, audio files. */
export type Gallery = {
  getAccess: (kind: MediaKind) => Promise<GalleryAccess>;
  /** Asks the user, unless the access is already granted or limited. */
  requestAccess: (kind: MediaKind) => Promise<GalleryAccess>;
  /** The albums that contain this kind of file. The last changed one comes first. */
  listAlbums: (kind: MediaKind) => Promise<GalleryAlbum[]>;
  /** Newest first. Fewer than `limit` means that there are no more. */
  listAssets: (query: AssetQuery) => Promise<GalleryAsset[]>;
  /** The `file://` URI of an asset. Downloads it from the cloud if necessary. Rejects if the asset was deleted. */
  getLocalUri: (assetId: string) => Promise<string>;
  /** Calls the listener after files were added or removed. Returns a function that removes the listener. */
  onChange: (listener: () => void) => () => void;
  /** Also false if the app may not see albums. iOS shows them only to apps that may see all photos. */
  hasAlbum: (title: string) => Promise<boolean>;
  /**
   * Saves an image or a video to the phone's photos, and to the album with this title, which is created if necessary. If
   * the app may not see albums, the file is only saved to the photos. Rejects with `AlbumAccessDenied` if the user allows
   * neither.
   */
  save: (file: string, albumTitle?: string) => Promise<void>;
};
