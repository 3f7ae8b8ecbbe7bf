/*
 * Keeps the home configuration on the device as JSON text, beside the time it was written. A load
 * writes the service's answer to the guide video store first, then here; a failure on the way is
 * logged and becomes null.
 */
import { getCommonInfoApi, type HomeConfig } from './api/systemApi';
import { GuideVideoStorageEvent, storage } from './keyValueStores';
import { isRecord, parseRecord } from './records';

export const HomeConfigStorage = storage('homeConfig');

export const HomeConfigStorageEvent = {
  setConfig(config: HomeConfig) {
    HomeConfigStorage.set('config', JSON.stringify(config));
    HomeConfigStorage.set('lastUpdated', Date.now());
  },
  getConfig() {
    const config = parseRecord(HomeConfigStorage.getString('config'));
    return Object.keys(config).length > 0 ? (config as HomeConfig) : null;
  },
  getLastUpdated: () => HomeConfigStorage.getNumber('lastUpdated') ?? 0,
  clearConfig() {
    HomeConfigStorage.delete('config');
    HomeConfigStorage.delete('lastUpdated');
  },
};

/** Asks the service and keeps the answer, also for the tools that read their limits from it. Null when it failed. */
export async function loadHomeConfig(): Promise<HomeConfig | null> {
  try {
    const { data } = await getCommonInfoApi();
    // The catch below turns this into null before either store is touched.
    if (data && !isRecord(data)) throw new Error('The home configuration is unreadable');
    // A missing answer is stored as {}, which loadGuideVideoCommonInfo counts as unfilled, so it
    // turns to its own request.
    GuideVideoStorageEvent.setString('guideVideo', data || {});
    if (!data) return null;
    HomeConfigStorageEvent.setConfig(data);
    return data;
  } catch (error) {
    console.warn('The home configuration did not load', error);
    return null;
  }
}
