import type { NumberOrText } from '../core/api/call';
import { getStaticResourceApi, type StaticResource } from '../core/api/creationConfigApi';
import { packagingConfigKey } from '../creation/packagingRules';
import { StaticResourceResponseDefaultData } from './builtInStaticResource';
import { VideoRemixStorageEvent } from './videoRemixStorage';

/** The storage key of a tool's packaging rules, which differ from tool to tool. */
export const packagingConfigCacheKey = (taskType: number) => `packagingV2:${taskType}`;

/** The last config of any tool or the built-in one, but with this tool's own packaging rules. */
function getOfflineConfig(cacheKey: string): StaticResource {
  const { [packagingConfigKey]: rules }: StaticResource = VideoRemixStorageEvent.getObj(cacheKey);
  return { ...VideoRemixStorageEvent.getStaticResource(), [packagingConfigKey]: rules };
}

/**
 * The options of a tool. Never rejects: if the request fails, it returns the `previous` ones of the tool, or else the last ones
 * of any tool or the built-in ones.
 */
export async function getStaticResourceConfig(
  task_type: NumberOrText,
  previous?: StaticResource,
): Promise<StaticResource> {
  const cacheKey = packagingConfigCacheKey(Number(task_type));
  const response = await getStaticResourceApi({ task_type }).catch(() => null);
  if (!response || Object.keys(response.data).length === 0) return previous ?? getOfflineConfig(cacheKey);

  const config: StaticResource = { ...StaticResourceResponseDefaultData, ...response.data };
  VideoRemixStorageEvent.setObj({
    [cacheKey]: { [packagingConfigKey]: config[packagingConfigKey] },
    staticResource: config,
  });
  return config;
}
