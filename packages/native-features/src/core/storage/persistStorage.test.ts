import { openKeyValue } from 'platform/src/keyValue/keyValue';
import { persistStorage } from './persistStorage';

it('moves the unencrypted data of earlier versions', () => {
  const oldStore = openKeyValue();
  oldStore.set('user-storage', 'kept');
  expect(persistStorage.getItem('user-storage')).toBe('kept');
  expect(oldStore.getString('user-storage')).toBeUndefined();
  expect(persistStorage.getItem('user-storage')).toBe('kept');
});

it('returns null after a removal', () => {
  persistStorage.setItem('back-to-old-version-storage', 'text');
  persistStorage.removeItem('back-to-old-version-storage');
  expect(persistStorage.getItem('back-to-old-version-storage')).toBeNull();
});
