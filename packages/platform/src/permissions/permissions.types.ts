/** By the last part of Android's own name for it. */
export type AndroidPermission =
  | 'CAMERA'
  | 'READ_MEDIA_IMAGES'
  | 'READ_MEDIA_VIDEO'
  | 'READ_MEDIA_AUDIO'
  | 'READ_MEDIA_VISUAL_USER_SELECTED'
  | 'READ_EXTERNAL_STORAGE'
  | 'WRITE_EXTERNAL_STORAGE';

/**
 * "limited": the user opened a choice of photos and videos only. "blocked": the system no longer asks.
 * "unavailable": this version of the system does not know the permission.
 */
export type PermissionAnswer = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

/**
 * What Android apps ask for before they touch something. An iPhone asks by itself at that moment, so there every
 * answer is "granted".
 */
export type Permissions = {
  /** 0 on an iPhone. */
  androidApiLevel: number;
  check: (permission: AndroidPermission) => Promise<PermissionAnswer>;
  /** Asks for all of them in one question. */
  request: <Asked extends AndroidPermission>(permissions: Asked[]) => Promise<Record<Asked, PermissionAnswer>>;
  /** Opens the app's page in the system's settings. */
  openSettings: () => Promise<void>;
};
