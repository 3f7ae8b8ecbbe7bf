import type { AndroidPermission } from './permissions.types';

const ANDROID_13 = 33;
const ANDROID_14 = 34;

/** `from`: the first API level that has the permission. `until`: the first one that no longer has it. */
const API_LEVELS: Partial<Record<AndroidPermission, { from?: number; until?: number }>> = {
  READ_MEDIA_IMAGES: { from: ANDROID_13 },
  READ_MEDIA_VIDEO: { from: ANDROID_13 },
  READ_MEDIA_AUDIO: { from: ANDROID_13 },
  READ_MEDIA_VISUAL_USER_SELECTED: { from: ANDROID_14 },
  READ_EXTERNAL_STORAGE: { until: ANDROID_13 },
  WRITE_EXTERNAL_STORAGE: { until: ANDROID_13 },
};

export function isSupported(permission: AndroidPermission, apiLevel: number) {
  const { from = 0, until = Number.POSITIVE_INFINITY } = API_LEVELS[permission] ?? {};
  return apiLevel >= from && apiLevel < until;
}
