import { userInfoInit, useUserStore } from '../account/userStore';
import { allowUpload, isUploadAllowed } from './uploadAllowlist';

const [GUEST, ANNA, BEN] = [-1, 7, 8];
const signIn = (passid: number) => useUserStore.setState({ userInfo: { ...userInfoInit, passid } });

it.each([
  ['with the URI of a picked file', 'file:///album/a%20b%23.mp4', true],
  ['with the path of a picked file', '/album/a b#.mp4', true],
  ['with the album’s URI of a picked file', 'content://media/external/images/media/7', true],
  ['next to a picked file', '/album/other.mp4', false],
  ['with a path that leads through a picked file', '/album/a b#.mp4/../other.mp4', false],
])('for a file %s, isUploadAllowed(%j) is %s', (_case, file, expected) => {
  allowUpload('file:///album/a%20b%23.mp4', 'content://media/external/images/media/7');
  expect(isUploadAllowed(file)).toBe(expected);
});

it.each([
  ['the same user after an expired login', [ANNA, GUEST, ANNA], true],
  ['a guest who signs in', [GUEST, BEN], true],
  ['another user', [ANNA, GUEST, BEN], false],
])('for %s (users %j), a picked file stays allowed: %s', (_case, users, expected) => {
  for (const user of users) {
    signIn(user);
    allowUpload(`/album/${user}.mp4`);
  }
  expect(isUploadAllowed(`/album/${users[0]}.mp4`)).toBe(expected);
});

it('removes the oldest files above the limit', () => {
  for (let index = 0; index < 600; index += 1) allowUpload(`/album/${index}.mp4`);
  expect([0, 599].map((index) => isUploadAllowed(`/album/${index}.mp4`))).toEqual([false, true]);
});
