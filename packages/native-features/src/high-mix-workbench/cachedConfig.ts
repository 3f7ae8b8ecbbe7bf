import { dramaCreationConfig, getDramaCreationConfigApi } from '../core/api/creationConfigApi';
import { storage } from '../core/storage/keyValueStores';
import { parseJson } from '../core/utils/records';
import { read } from '../core/utils/schema';

const configs = storage('dramaWorkbench', 'appThings');

/** What the service said last about a tool. */
export function getCachedConfig(taskType: number) {
  const config = read(dramaCreationConfig, parseJson(configs.getString(String(taskType))));
  return config?.category_list.length ? config : undefined;
}

/** What a tool of the workbench offers. Without an answer it is what it was. */
export async function loadConfig(taskType: number) {
  try {
    const { data } = await getDramaCreationConfigApi(taskType);
    if (data.category_list.length === 0) throw new Error(`There is no workbench for tasks of type ${taskType}`);
    configs.set(String(taskType), JSON.stringify(data));
    return data;
  } catch (error) {
    const kept = getCachedConfig(taskType);
    if (!kept) throw error;
    console.warn('The workbench could not be brought up to date', error);
    return kept;
  }
}
