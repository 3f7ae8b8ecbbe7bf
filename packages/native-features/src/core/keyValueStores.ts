/*
 * Shares one open store per id and offers accessors that turn values into JSON text and back.
 * Reading uses plain JSON.parse, so text that is not JSON throws to the caller, while absent
 * values are replaced by a default such as null, {} or false. The named stores open while the
 * module loads, and the accessors below them are bound to those same instances.
 */
import { type KeyValueStorage, openKeyValue } from 'platform/src/keyValue/keyValue';

/**
 * Initialised before the first storage call below, which would otherwise fail while the module
 * loads.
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

/** Values go in and out as plain data; a key that holds nothing gives null. */
const jsonAccess = (store: KeyValueStorage) => ({
  setString: (key: string, value: unknown) => store.set(key, JSON.stringify(value)),
  getString(key: string) {
    const text = store.getString(key);
    // The check is on the text, not the value: a stored false is the text "false", which is not
    // empty, so it comes back as false and not as null.
    return text ? JSON.parse(text) : null;
  },
});

export const AppConfigStorage = storage('appConfig');
export const AppConfigStorageEvent = jsonAccess(AppConfigStorage);

export const CloudStatusStorage = storage('cloudStatus');
export const CloudStatusStorageEvent = jsonAccess(CloudStatusStorage);

export const GuideVideoStorage = storage('guideVideo');
export const GuideVideoStorageEvent = jsonAccess(GuideVideoStorage);

export const appStorage = storage('orvo');

/**
 * Reads at each call of the returned function, so a change made through writeFlag with the same
 * key shows at once.
 */
const readFlag = (key: string) => () => appStorage.getBoolean(key) ?? false;
const writeFlag = (key: string) => (flag: boolean) => appStorage.set(key, flag);

export const AppStorageEvent = {
  // Any truthy flag becomes the text 'true'. Reading it with getBoolean instead would not match
  // how it is stored.
  setIsAuth: (flag?: unknown) => appStorage.set('isAuth', flag ? 'true' : 'false'),
  getIsAuth: () => appStorage.getString('isAuth') === 'true',
  setHeaderParams: (params: object) => appStorage.set('headerParam', JSON.stringify(params)),
  getHeaderParams: () => JSON.parse(appStorage.getString('headerParam') || '{}'),
  getYkConfig: () => appStorage.getString('ykConfig'),
  setObj: (key: string, value: unknown) => appStorage.set(key, JSON.stringify(value)),
  // A missing key is parsed as the text 'null', which gives null.
  getObj: (key: string) => JSON.parse(appStorage.getString(key) ?? 'null'),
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
  // An empty name counts as unset too, because || replaces it.
  getHarmonyEnv: () => appStorage.getString('harmonyEnv') || 'online',
  setHarmonyEnv: (name: string) => appStorage.set('harmonyEnv', name),
};
