/**
 * What a person or a test can do to the phone that the browser build pretends to be. Each platform module
 * adds what it can offer; all of it hangs on `window.phone`.
 */
export type Phone = {
  /** Presses the hardware back key. So do the Escape key and the browser's own button. */
  pressBack: () => void;
  /** Opens a link from another app, as the system would. */
  openLink: (url: string) => void;
  /** Sends the app to the background, or brings it back. */
  setActive: (active: boolean) => void;
  /** Whether the app itself asked to go to the background. */
  isInBackground: () => boolean;
  /** Posted statistics events, oldest first. */
  statistics: Record<string, unknown>[];
  /** What was handed to other apps, oldest first. */
  shared: Record<string, unknown>[];
  /** What crash reporting was told, oldest first. */
  crashReports: CrashRecord[];
  /** Chooses the environment that the next request asks for. */
  setEnvironment: (name: string) => void;
  /** Answers the system's question for a permission. */
  setPermission: (name: PermissionName, status: PermissionStatus) => void;
  /** How often the user was asked for each permission. */
  permissionRequests: Partial<Record<PermissionName, number>>;
  /** How often the app opened its page in the system's settings. */
  settingsOpened: () => number;
  /** Puts samples, or what web addresses answer, into the album. The last one is the newest. */
  putIntoAlbum: (media: AlbumMedia[]) => Promise<void>;
  /** What the album holds, newest first. */
  readAlbum: () => Promise<AlbumItem[]>;
  clearAlbum: () => Promise<void>;
};

export type AlbumMedia = {
  /** The name in the album. Without `url` it names one of the samples in public/samples/index.json. */
  name: string;
  url?: string;
  album?: string;
  /** How many entries to make of it; they share one file. */
  copies?: number;
};

export type AlbumItem = {
  /** Opens the file. As the source of a picture it shows a frame of a video. */
  url: string;
  filename: string;
  mediaType: 'image' | 'video' | 'audio';
  width: number;
  height: number;
  /** Seconds. */
  duration: number;
  size: number;
  album: string;
};

/** "photos" stands for videos too, as one question of the system opens both. */
export type PermissionName = 'notifications' | 'photos' | 'audio' | 'camera' | 'microphone';
export type PermissionStatus = 'granted' | 'limited' | 'denied' | 'blocked';

export type CrashRecord =
  | { kind: 'exception'; message: string; tags?: Record<string, string>; extra?: Record<string, unknown> }
  | { kind: 'message'; message: string; tags?: Record<string, string>; extra?: Record<string, unknown> }
  | { kind: 'breadcrumb'; message: string; category: string; level: string; data?: Record<string, unknown> }
  | { kind: 'tag'; name: string; value: string }
  | { kind: 'user'; id: string | null }
  | { kind: 'context'; name: string; value: Record<string, unknown> };

declare global {
  interface Window {
    phone: Phone;
  }
}
