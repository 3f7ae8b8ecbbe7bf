import { dramaCreationConfig, getDramaCreationConfigApi } from '../core/api/creationConfigApi';
import { storage } from '../core/storage/keyValueStores';
import { parseJson } from '../core/utils/records';
import { read } from '../core/utils/schema';

const configs = storage('dramaWorkbench', 'appData');

/** The last configuration that the service has sent for a tool. */
export function getCachedConfig(taskType: number) {
  const config = read(dramaCreationConfig, parseJson(configs.getString(String(taskType))));
  return config?.category_list.length ? config : undefined;
}

/** Returns the cached configuration if the request fails. */
export async function loadConfig(taskType: number) {
  try {
    const { data } = await getDramaCreationConfigApi(taskType);
    if (data.category_list.length === 0) throw new Error(`No workbench configuration for task type ${taskType}`);
    configs.set(String(taskType), JSON.stringify(data));
    return data;
  } catch (error) {
    const cached = getCachedConfig(taskType);
    if (!cached) throw error;
    console.warn('The workbench configuration did not load, using the cached one', error);
    return cached;
  }
}
