import { type KeyValueStorage, openKeyValue } from 'platform/src/keyValue/keyValue';
import { isRecord, parseJson, parseRecord } from '../utils/records';
import { listOf, read, text } from '../utils/schema';

const instances = new Map<string, KeyValueStorage>();

/** Names all stores that hold something of a user. Most of them are opened by their own pages only. */
const directory = openKeyValue('stores');
const USER_STORES = 'userStores';
const listUserStores = () => read(listOf(text), parseJson(directory.getString(USER_STORES))) ?? [];

/**
 * The key-value instance of that id, opened on first use and then shared. Unless it holds the app's own things only, it
 * is emptied when its user's account is deleted.
 */
export function storage(id: string, holds: 'userThings' | 'appThings' = 'userThings'): KeyValueStorage {
  const open = instances.get(id);
  if (open) return open;
  const instance = openKeyValue(id);
  instances.set(id, instance);
  const known = holds === 'userThings' ? listUserStores() : [id];
  if (!known.includes(id)) directory.set(USER_STORES, JSON.stringify([...known, id]));
  return instance;
}

/** Under this a store may say whose it is. */
export const OWNER = 'passid';

/** For an account that is deleted. A store of somebody else stays as it is. */
export function clearStoresOf(user: number) {
  const stores = listUserStores().map((id) => storage(id));
  for (const store of stores) if ((store.getNumber(OWNER) ?? user) === user) store.clearAll();
}

/** Records go in and out as plain data; a key that holds none gives null. */
const recordAccess = (store: KeyValueStorage) => ({
  setString: (key: string, value: object) => store.set(key, JSON.stringify(value)),
  getString(key: string) {
    const value = parseJson(store.getString(key));
    return isRecord(value) ? value : null;
  },
});

export const AppConfigStorage = storage('appConfig', 'appThings');
export const AppConfigStorageEvent = recordAccess(AppConfigStorage);

export const CloudStatusStorage = storage('cloudStatus', 'appThings');
export const CloudStatusStorageEvent = recordAccess(CloudStatusStorage);

export const GuideVideoStorage = storage('guideVideo', 'appThings');
export const GuideVideoStorageEvent = recordAccess(GuideVideoStorage);

export const appStorage = storage('orvo', 'appThings');

const readFlag = (key: string) => () => appStorage.getBoolean(key) ?? false;
const writeFlag = (key: string) => (flag: boolean) => appStorage.set(key, flag);

export const AppStorageEvent = {
  setIsAuth: (flag?: unknown) => appStorage.set('isAuth', flag ? 'true' : 'false'),
  getIsAuth: () => appStorage.getString('isAuth') === 'true',
  setHeaderParams: (params: object) => appStorage.set('headerParam', JSON.stringify(params)),
  getHeaderParams: () => parseRecord(appStorage.getString('headerParam')),
  getYkConfig: () => appStorage.getString('ykConfig'),
  setObj: (key: string, value: unknown) => appStorage.set(key, JSON.stringify(value)),
  getObj: (key: string) => parseJson(appStorage.getString(key)) ?? null,
  delete: (key: string) => appStorage.delete(key),
  getDemo1PinnedInMine: readFlag('demo1PinnedInMine'),
  setDemo1PinnedInMine: writeFlag('demo1PinnedInMine'),
  getWebviewDebugEnabled: readFlag('webviewDebugEnabled'),
  setWebviewDebugEnabled: writeFlag('webviewDebugEnabled'),
  getHotCasesCollapsed: readFlag('aiShopHotCasesCollapsed'),
  setHotCasesCollapsed: writeFlag('aiShopHotCasesCollapsed'),
  getDramaShopHotCasesCollapsed: readFlag('dramaShopHotCasesCollapsed'),
  setDramaShopHotCasesCollapsed: writeFlag('dramaShopHotCasesCollapsed'),
  getViralReplicateHotCasesCollapsed: readFlag('viralReplicateHotCasesCollapsed'),
  setViralReplicateHotCasesCollapsed: writeFlag('viralReplicateHotCasesCollapsed'),
};
