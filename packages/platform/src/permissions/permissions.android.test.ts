import type { AndroidPermission } from './permissions.types';

const allowed = new Set<string>();
const system = {
  check: async (name: string) => allowed.has(name.replace('android.permission.', '')),
  requestMultiple: jest.fn(),
};

/** The module reads the system's version once, when it loads. */
function loadOn(apiLevel: number): typeof import('./permissions.android') {
  jest.resetModules();
  jest.doMock('react-native', () => ({ Platform: { Version: apiLevel }, PermissionsAndroid: system }));
  return require('./permissions.android');
}

it.each<[string, number, AndroidPermission, AndroidPermission[], string, string]>([
  ['all photos', 34, 'READ_MEDIA_IMAGES', ['READ_MEDIA_IMAGES'], 'granted', 'granted'],
  ['chosen photos', 34, 'READ_MEDIA_IMAGES', ['READ_MEDIA_VISUAL_USER_SELECTED'], 'never_ask_again', 'limited'],
  ['no photos', 34, 'READ_MEDIA_IMAGES', [], 'denied', 'denied'],
  ['no sounds, for good', 34, 'READ_MEDIA_AUDIO', ['READ_MEDIA_VISUAL_USER_SELECTED'], 'never_ask_again', 'blocked'],
  ['what came with a later system', 32, 'READ_MEDIA_VIDEO', [], 'denied', 'unavailable'],
  ['what an earlier system asked for', 33, 'WRITE_EXTERNAL_STORAGE', [], 'denied', 'unavailable'],
])('the user allows %s', async (_case, apiLevel, permission, granted, systemAnswer, expected) => {
  allowed.clear();
  for (const name of granted) allowed.add(name);
  system.requestMultiple.mockResolvedValue({ [`android.permission.${permission}`]: systemAnswer });
  const { permissions } = loadOn(apiLevel);
  expect(await permissions.request([permission])).toEqual({ [permission]: expected });
});
