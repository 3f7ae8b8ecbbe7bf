import { type AndroidPermission, type PermissionAnswer, permissions } from 'platform/src/permissions/permissions';

export type MediaPermissionKind = 'read' | 'videoRead' | 'audioRead' | 'write' | 'camera';

const ANDROID_13 = 33;
const ANDROID_14 = 34;

/** Since Android 13, and before. */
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

/** Whether the system lets the user open a choice of photos and videos instead of all. */
export const isAndroidVisualMediaRead = (kind: string) =>
  permissions.androidApiLevel >= ANDROID_14 && (kind === 'read' || kind === 'videoRead');

/** Asks for all photos or videos and for a choice of them in one question. */
export async function requestAndroidVisualMediaPermission(permission: AndroidPermission): Promise<PermissionAnswer> {
  const answers = await permissions.request([permission, 'READ_MEDIA_VISUAL_USER_SELECTED']);
  return answers[permission];
}

export const checkMediaPermission = (kind: MediaPermissionKind) => permissions.check(toAndroidPermission(kind));

export async function requestMediaPermission(kind: MediaPermissionKind): Promise<PermissionAnswer> {
  const isWritingFree = kind === 'write' && (await checkMediaPermission(kind)) === 'unavailable';
  const permission = toAndroidPermission(isWritingFree ? 'read' : kind);
  if (isAndroidVisualMediaRead(kind)) return requestAndroidVisualMediaPermission(permission);
  return (await permissions.request([permission]))[permission];
}

/** Whether the app may save into the album. Asks the user when that is open. */
export const requestMediaWritePermission = async () =>
  (await checkMediaPermission('write')) === 'granted' || (await requestMediaPermission('write')) === 'granted';

/** The system has one page for all permissions of an app. */
export const openPermissionSettings = (_kind?: string) => permissions.openSettings();
