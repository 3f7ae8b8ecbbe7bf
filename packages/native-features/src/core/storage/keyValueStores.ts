import { type KeyValueStorage, openKeyValue } from 'platform/src/keyValue/keyValue';
import { isRecord, parseJson, parseRecord } from '../utils/records';
import { listOf, read, text } from '../utils/schema';

const instances = new Map<string, KeyValueStorage>();

/** Lists all stores with user data, as most of them are only opened by the pages that use them. */
const storeIndex = openKeyValue('stores');
const USER_STORES = 'userStores';
const listUserStores = () => read(listOf(text), parseJson(storeIndex.getString(USER_STORES))) ?? [];

function addUserStore(id: string) {
  const ids = listUserStores();
  if (!ids.includes(id)) storeIndex.set(USER_STORES, JSON.stringify([...ids, id]));
}

/** Opens the store, or returns it if it is open. Stores with `userData` are cleared when the account is deleted. */
export function storage(id: string, content: 'userData' | 'appData' = 'userData'): KeyValueStorage {
  const open = instances.get(id);
  if (open) return open;
  const instance = openKeyValue(id);
  instances.set(id, instance);
  if (content === 'userData') addUserStore(id);
  return instance;
}

/** Key under which a store can save the `passid` of its user. */
export const OWNER_KEY = 'passid';

/** Clears all user data, except stores that belong to another user. */
export function clearStoresOf(passid: number) {
  const stores = listUserStores().map((id) => storage(id));
  for (const store of stores) if ((store.getNumber(OWNER_KEY) ?? passid) === passid) store.clearAll();
}

/** Stores records as JSON text. `getString` returns null if there is no record. */
const createRecordAccess = (store: KeyValueStorage) => ({
  setString: (key: string, value: object) => store.set(key, JSON.stringify(value)),
  getString(key: string) {
    const value = parseJson(store.getString(key));
    return isRecord(value) ? value : null;
  },
});

export const AppConfigStorage = storage('appConfig', 'appData');
export const AppConfigStorageEvent = createRecordAccess(AppConfigStorage);

export const CloudStatusStorage = storage('cloudStatus', 'appData');
export const CloudStatusStorageEvent = createRecordAccess(CloudStatusStorage);

export const GuideVideoStorage = storage('guideVideo', 'appData');
export const GuideVideoStorageEvent = createRecordAccess(GuideVideoStorage);

export const appStorage = storage('orvo', 'appData');

const createFlagGetter = (key: string) => () => appStorage.getBoolean(key) ?? false;
const createFlagSetter = (key: string) => (flag: boolean) => appStorage.set(key, flag);

export const AppStorageEvent = {
  setIsAuth: (flag?: unknown) => appStorage.set('isAuth', flag ? 'true' : 'false'),
  getIsAuth: () => appStorage.getString('isAuth') === 'true',
  setHeaderParams: (params: object) => appStorage.set('headerParam', JSON.stringify(params)),
  getHeaderParams: () => parseRecord(appStorage.getString('headerParam')),
  getYkConfig: () => appStorage.getString('ykConfig'),
  setObj: (key: string, value: unknown) => appStorage.set(key, JSON.stringify(value)),
  getObj: (key: string) => parseJson(appStorage.getString(key)) ?? null,
  delete: (key: string) => appStorage.delete(key),
  getDemo1PinnedInMine: createFlagGetter('demo1PinnedInMine'),
  setDemo1PinnedInMine: createFlagSetter('demo1PinnedInMine'),
  getWebviewDebugEnabled: createFlagGetter('webviewDebugEnabled'),
  setWebviewDebugEnabled: createFlagSetter('webviewDebugEnabled'),
  getHotCasesCollapsed: createFlagGetter('aiShopHotCasesCollapsed'),
  setHotCasesCollapsed: createFlagSetter('aiShopHotCasesCollapsed'),
  getDramaShopHotCasesCollapsed: createFlagGetter('dramaShopHotCasesCollapsed'),
  setDramaShopHotCasesCollapsed: createFlagSetter('dramaShopHotCasesCollapsed'),
  getViralReplicateHotCasesCollapsed: createFlagGetter('viralReplicateHotCasesCollapsed'),
  setViralReplicateHotCasesCollapsed: createFlagSetter('viralReplicateHotCasesCollapsed'),
};
