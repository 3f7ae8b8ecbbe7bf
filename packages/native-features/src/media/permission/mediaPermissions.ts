import {
  type AndroidPermission,
  type AndroidPermissionStatus,
  permissions,
} from 'platform/src/permissions/permissions';

export type MediaPermissionKind = 'read' | 'videoRead' | 'audioRead' | 'write' | 'camera';

const ANDROID_13 = 33;
const ANDROID_14 = 34;

/** For Android 13 and later, and for earlier versions. */
const ANDROID_PERMISSIONS: Record<MediaPermissionKind, [AndroidPermission, AndroidPermission]> = {
  read: ['READ_MEDIA_IMAGES', 'READ_EXTERNAL_STORAGE'],
  videoRead: ['READ_MEDIA_VIDEO', 'READ_EXTERNAL_STORAGE'],
  audioRead: ['READ_MEDIA_AUDIO', 'READ_EXTERNAL_STORAGE'],
  write: ['READ_MEDIA_IMAGES', 'WRITE_EXTERNAL_STORAGE'],
  camera: ['CAMERA', 'CAMERA'],
};

function toAndroidPermission(kind: MediaPermissionKind) {
  const [current, earlier] = ANDROID_PERMISSIONS[kind];
  return permissions.androidApiLevel >= ANDROID_13 ? current : earlier;
}

/** True if the user can limit the access to selected photos and videos. */
export const isAndroidVisualMediaRead = (kind: string) =>
  permissions.androidApiLevel >= ANDROID_14 && (kind === 'read' || kind === 'videoRead');

/** Requests both permissions at once, so that the system's dialog offers all files and selected ones. */
export async function requestAndroidVisualMediaPermission(
  permission: AndroidPermission,
): Promise<AndroidPermissionStatus> {
  const responses = await permissions.request([permission, 'READ_MEDIA_VISUAL_USER_SELECTED']);
  return responses[permission];
}

export const checkMediaPermission = (kind: MediaPermissionKind) => permissions.check(toAndroidPermission(kind));

export async function requestMediaPermission(kind: MediaPermissionKind): Promise<AndroidPermissionStatus> {
  const isWriteUnavailable = kind === 'write' && (await checkMediaPermission(kind)) === 'unavailable';
  const permission = toAndroidPermission(isWriteUnavailable ? 'read' : kind);
  if (isAndroidVisualMediaRead(kind)) return requestAndroidVisualMediaPermission(permission);
  return (await permissions.request([permission]))[permission];
}

/** Apps can add files to the album even if the user only lets them see selected ones. */
export const canSave = (status: AndroidPermissionStatus) => status === 'granted' || status === 'limited';

/** Returns whether the app may save to the album. Only asks the user if necessary. */
export const requestMediaWritePermission = async () =>
  canSave(await checkMediaPermission('write')) || canSave(await requestMediaPermission('write'));

/** The system has a single settings page for all permissions of an app. */
export const openPermissionSettings = (_kind?: string) => permissions.openSettings();
