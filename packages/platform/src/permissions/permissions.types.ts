/** Without the prefix of Android's full name, `android.permission.`. */
export type AndroidPermission =
  | 'CAMERA'
  | 'READ_MEDIA_IMAGES'
  | 'READ_MEDIA_VIDEO'
  | 'READ_MEDIA_AUDIO'
  | 'READ_MEDIA_VISUAL_USER_SELECTED'
  | 'READ_EXTERNAL_STORAGE'
  | 'WRITE_EXTERNAL_STORAGE';

/**
 * "limited": only for photos and videos that the user has selected. "blocked": the system no longer asks the user.
 * "unavailable": this version of Android doesn't have the permission.
 */
export type AndroidPermissionStatus = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

/**
 * The permissions that Android apps have to request. An iPhone asks the user by itself at the first access, so there every
 * permission is "granted".
 */
export type Permissions = {
  /** 0 on an iPhone. */
  androidApiLevel: number;
  check: (permission: AndroidPermission) => Promise<AndroidPermissionStatus>;
  request: <Requested extends AndroidPermission>(
    permissions: Requested[],
  ) => Promise<Record<Requested, AndroidPermissionStatus>>;
  /** Opens the app's page in the system's settings. */
  openSettings: () => Promise<void>;
};
