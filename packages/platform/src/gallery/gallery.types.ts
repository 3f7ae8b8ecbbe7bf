export type MediaKind = 'image' | 'video' | 'audio';

export type GalleryAsset = {
  id: string;
  /** The album's own address. An image view shows it, for a video one of its frames; it is no file. */
  uri: string;
  filename: string;
  /** Pixels, 0 for sounds and where the album does not know. */
  width: number;
  height: number;
  /** Seconds, 0 for images. */
  duration: number;
  mediaType: MediaKind;
};

export type GalleryAlbum = { id: string; title: string; coverUri: string };

/** "limited": the user opened a choice of photos and videos only. "blocked": only the system's settings help. */
export type GalleryAccess = 'granted' | 'limited' | 'denied' | 'blocked';

export type AssetQuery = { kind: MediaKind; albumId?: string; offset: number; limit: number };

/** The phone's photos, videos and sounds. An iPhone keeps no sounds there. */
export type Gallery = {
  access: (kind: MediaKind) => Promise<GalleryAccess>;
  /** Asks the user unless there is access already, be it limited. */
  requestAccess: (kind: MediaKind) => Promise<GalleryAccess>;
  /** The albums that hold something of the kind, the one used last first. */
  albums: (kind: MediaKind) => Promise<GalleryAlbum[]>;
  /** Newest first. Fewer than `limit` means that there are no more. */
  assets: (query: AssetQuery) => Promise<GalleryAsset[]>;
  /** The "file://" address of an asset, fetched from the cloud if need be. Rejects when the asset is gone. */
  localUri: (assetId: string) => Promise<string>;
  /** Calls the listener after something was added or removed. Returns the function that ends that. */
  onChange: (listener: () => void) => () => void;
  /** False too if the app may not see albums: iOS shows them only to an app that may see all photos. */
  hasAlbum: (title: string) => Promise<boolean>;
  /**
   * Copies an image or a video into the phone's photos, and into the album with that title, which it creates if there is
   * none. If the app may not see albums, the copy goes into the photos only. Rejects with `AlbumAccessDenied` if the user
   * allows neither.
   */
  save: (file: string, albumTitle?: string) => Promise<void>;
};
