import { userInfoInit, useUserStore } from '../account/userStore';
import { allowUpload, isUploadAllowed } from './uploadAllowlist';

const [GUEST, ANNA, BEN] = [-1, 7, 8];
const enter = (passid: number) => useUserStore.setState({ userInfo: { ...userInfoInit, passid } });

it.each([
  ['as it was picked', 'file:///album/a%20b%23.mp4', true],
  ['by its plain path', '/album/a b#.mp4', true],
  ['by the address that the album gives it', 'content://media/external/images/media/7', true],
  ['that lies beside it', '/album/other.mp4', false],
  ['that is reached through it', '/album/a b#.mp4/../other.mp4', false],
])('a file %s: %s → %s', (_case, file, expected) => {
  allowUpload('file:///album/a%20b%23.mp4', 'content://media/external/images/media/7');
  expect(isUploadAllowed(file)).toBe(expected);
});

it.each([
  ['the same user, after an expired login', [ANNA, GUEST, ANNA], true],
  ['a guest who signs in', [GUEST, BEN], true],
  ['somebody else', [ANNA, GUEST, BEN], false],
])('what was picked is there for %s: %s → %s', (_case, users, expected) => {
  for (const user of users) {
    enter(user);
    allowUpload(`/album/${user}.mp4`);
  }
  expect(isUploadAllowed(`/album/${users[0]}.mp4`)).toBe(expected);
});

it('of very many files the latest stay', () => {
  for (let number = 0; number < 600; number += 1) allowUpload(`/album/${number}.mp4`);
  expect([0, 599].map((number) => isUploadAllowed(`/album/${number}.mp4`))).toEqual([false, true]);
});
