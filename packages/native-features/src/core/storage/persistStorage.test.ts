import { openKeyValue } from 'platform/src/keyValue/keyValue';
import { persistStorage } from './persistStorage';

it('moves what an earlier version kept in the clear', () => {
  const earlier = openKeyValue();
  earlier.set('user-storage', 'kept');
  expect(persistStorage.getItem('user-storage')).toBe('kept');
  expect(earlier.getString('user-storage')).toBeUndefined();
  expect(persistStorage.getItem('user-storage')).toBe('kept');
});

it('forgets what is removed', () => {
  persistStorage.setItem('back-to-old-version-storage', 'text');
  persistStorage.removeItem('back-to-old-version-storage');
  expect(persistStorage.getItem('back-to-old-version-storage')).toBeNull();
});
