/*
 * Opens the key-value stores and wraps them in accessors. Instances live in one map, so a second
 * call with the same id returns the store that is already open. Objects are written as JSON text
 * and parsed on reading, while the flags made by writeFlag are stored as booleans. The stores
 * below open as soon as the module loads.
 */
import { type KeyValueStorage, openKeyValue } from 'platform/src/keyValue/keyValue';
import { isRecord, parseJson, parseRecord } from '../values/records';

/**
 * Has to stand above the storage calls further down, which use it while the module loads.
 */
const instances = new Map<string, KeyValueStorage>();

/** The key-value instance of that id, opened on first use and then shared. */
export function storage(id: string): KeyValueStorage {
  const open = instances.get(id);
  if (open) return open;
  const instance = openKeyValue(id);
  instances.set(id, instance);
  return instance;
}

/** Records go in and out as plain data; a key that holds none gives null. */
const recordAccess = (store: KeyValueStorage) => ({
  setString: (key: string, value: object) => store.set(key, JSON.stringify(value)),
  getString(key: string) {
    const value = parseJson(store.getString(key));
    // Only what isRecord accepts comes out; anything else that was parsed becomes null.
    return isRecord(value) ? value : null;
  },
});

export const AppConfigStorage = storage('appConfig');
export const AppConfigStorageEvent = recordAccess(AppConfigStorage);

export const CloudStatusStorage = storage('cloudStatus');
export const CloudStatusStorageEvent = recordAccess(CloudStatusStorage);

export const GuideVideoStorage = storage('guideVideo');
export const GuideVideoStorageEvent = recordAccess(GuideVideoStorage);

export const appStorage = storage('orvo');

/**
 * This and writeFlag only bind the key: the store is accessed when the returned function is
 * called. A flag that was never set reads as false.
 */
const readFlag = (key: string) => () => appStorage.getBoolean(key) ?? false;
const writeFlag = (key: string) => (flag: boolean) => appStorage.set(key, flag);

export const AppStorageEvent = {
  // Stored as the text 'true' or 'false', not as a boolean, so getIsAuth has to compare texts. A
  // missing argument counts as false.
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
