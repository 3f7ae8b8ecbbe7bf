import { type HomeConfig, homeConfig } from '../api/systemApi';
import { read } from '../values/read';
import { parseJson } from '../values/records';
import { storage } from './keyValueStores';
import { fetchCommonInfo } from './loadGuideVideoCommonInfo';

export const HomeConfigStorage = storage('homeConfig', 'appThings');

export const HomeConfigStorageEvent = {
  setConfig(config: HomeConfig) {
    HomeConfigStorage.set('config', JSON.stringify(config));
    HomeConfigStorage.set('lastUpdated', Date.now());
  },
  /** Undefined when there is none that can be read. */
  getConfig: () => read(homeConfig, parseJson(HomeConfigStorage.getString('config'))),
  getLastUpdated: () => HomeConfigStorage.getNumber('lastUpdated') ?? 0,
  clearConfig() {
    HomeConfigStorage.delete('config');
    HomeConfigStorage.delete('lastUpdated');
  },
};

/** Asks the service and keeps the answer, also for the tools that read their limits from it. Null when it failed. */
export async function loadHomeConfig(): Promise<HomeConfig | null> {
  try {
    const answer = await fetchCommonInfo();
    if (!answer) return null;
    // Tabs that the service fails to name are still there.
    const config = { ...answer, tab_items: answer.tab_items ?? HomeConfigStorageEvent.getConfig()?.tab_items };
    HomeConfigStorageEvent.setConfig(config);
    return config;
  } catch (error) {
    console.warn('The home configuration did not load', error);
    return null;
  }
}
