const PREFIX = 'android.permission.';
const MEDIA = { photo: 'READ_MEDIA_IMAGES', video: 'READ_MEDIA_VIDEO', audio: 'READ_MEDIA_AUDIO' };
type Medium = keyof typeof MEDIA;

/** Nothing at first. The creator says yes to whatever Android asks. */
const given = new Set<string>();

function give(permissions: string[]) {
  for (const permission of permissions) given.add(permission);
}

export const PermissionsAndroid = {
  checkPermission: async (permission: string) => given.has(permission),
  async requestMultiplePermissions(permissions: string[]) {
    give(permissions);
    return Object.fromEntries(permissions.map((permission) => [permission, 'granted']));
  },
};

/** As Expo's modules tell it. */
export const toAnswer = (granted: boolean) => ({
  ...{ granted, status: granted ? 'granted' : 'denied', canAskAgain: true, expires: 'never' },
});

/** Nobody needs to ask before adding something to the album. */
const namesOf = (writeOnly: boolean, media: Medium[] = ['photo', 'video', 'audio']) =>
  writeOnly ? [] : media.map((medium) => PREFIX + MEDIA[medium]);

export const mediaPermissions = {
  async getPermissionsAsync(writeOnly: boolean, media?: Medium[]) {
    const granted = namesOf(writeOnly, media).every((permission) => given.has(permission));
    return { ...toAnswer(granted), accessPrivileges: granted ? 'all' : 'none' };
  },
  async requestPermissionsAsync(writeOnly: boolean, media?: Medium[]) {
    give(namesOf(writeOnly, media));
    return mediaPermissions.getPermissionsAsync(writeOnly, media);
  },
};
