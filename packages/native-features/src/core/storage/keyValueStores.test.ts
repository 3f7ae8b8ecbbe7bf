import { AppConfigStorage, AppConfigStorageEvent, AppStorageEvent, appStorage, storage } from './keyValueStores';

it('opens each store once', () => {
  expect(storage('homeV2')).toBe(storage('homeV2'));
  expect(storage('homeV2')).not.toBe(storage('homeConfig'));
});

it('returns the stored records, or null', () => {
  const activity = { active: 1, time: 'Fri Jan 01 2027' };
  AppConfigStorageEvent.setString('userActive', activity);
  expect(AppConfigStorageEvent.getString('userActive')).toEqual(activity);
  AppConfigStorage.set('userActive', '');
  expect(AppConfigStorageEvent.getString('userActive')).toBeNull();
  expect(AppStorageEvent.getObj('missing')).toBeNull();
});

it('getIsAuth returns true only after setIsAuth(true)', () => {
  const results = [true, 0, undefined].map((flag) => {
    AppStorageEvent.setIsAuth(flag);
    return AppStorageEvent.getIsAuth();
  });
  appStorage.set('isAuth', '1');
  expect([...results, AppStorageEvent.getIsAuth()]).toEqual([true, false, false, false]);
});
