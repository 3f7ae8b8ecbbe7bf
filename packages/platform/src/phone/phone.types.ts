/**
 * Controls the phone that the browser build simulates. Developers and tests use it as `window.phone`. Each platform module
 * adds its own functions.
 */
export type Phone = {
  /** Presses the back key, like the Escape key and the browser's back button. */
  pressBack: () => void;
  /** Opens a link from another app. */
  openLink: (url: string) => void;
  /** Sends the app to the background, or brings it back. */
  setActive: (active: boolean) => void;
  /** True if the app has sent itself to the background. */
  isInBackground: () => boolean;
  /** Statistics events, oldest first. */
  statistics: Record<string, unknown>[];
  /** Content that the user has shared with other apps, oldest first. */
  shared: Record<string, unknown>[];
  /** Oldest first. */
  crashReports: CrashRecord[];
  /** Selects the service environment for the following requests. */
  setEnvironment: (name: string) => void;
  /** Sets what the user allows when the app requests a permission. */
  setPermission: (name: PermissionName, status: PermissionStatus) => void;
  /** How often the user was asked for each permission. */
  permissionRequests: Partial<Record<PermissionName, number>>;
  /** How often the app has opened its page in the system's settings. */
  countOpenedSettings: () => number;
  /** Adds samples or files from the web to the album. The last one becomes the newest. */
  putIntoAlbum: (media: AlbumMedia[]) => Promise<void>;
  /** The files in the album, newest first. */
  readAlbum: () => Promise<AlbumItem[]>;
  clearAlbum: () => Promise<void>;
};

export type AlbumMedia = {
  /** File name in the album. Without `url`, it selects a sample from public/samples/index.json. */
  name: string;
  url?: string;
  album?: string;
  /** How many entries to create. They share one file. */
  copies?: number;
};

export type AlbumItem = {
  /** URL of the file. In an `img` element it shows a frame of a video. */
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

/** "photos" includes videos, as the system requests both in one dialog. */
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
