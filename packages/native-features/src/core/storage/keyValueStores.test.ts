import { AppConfigStorage, AppConfigStorageEvent, AppStorageEvent, appStorage, storage } from './keyValueStores';

it('opens each instance once', () => {
  expect(storage('homeV2')).toBe(storage('homeV2'));
  expect(storage('homeV2')).not.toBe(storage('homeConfig'));
});

it('takes and gives plain data, and null where nothing is kept', () => {
  const visits = { active: 1, time: 'Fri Jan 01 2027' };
  AppConfigStorageEvent.setString('userActive', visits);
  expect(AppConfigStorageEvent.getString('userActive')).toEqual(visits);
  AppConfigStorage.set('userActive', '');
  expect(AppConfigStorageEvent.getString('userActive')).toBeNull();
  expect(AppStorageEvent.getObj('missing')).toBeNull();
});

it('counts as authorised only after a yes', () => {
  const answers = [true, 0, undefined].map((flag) => {
    AppStorageEvent.setIsAuth(flag);
    return AppStorageEvent.getIsAuth();
  });
  appStorage.set('isAuth', '1');
  expect([...answers, AppStorageEvent.getIsAuth()]).toEqual([true, false, false, false]);
});
