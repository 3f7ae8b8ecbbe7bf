import type { NumberOrText } from '../core/api/call';
import { getStaticResourceApi, type StaticResource } from '../core/api/creationConfigApi';
import { packagingConfigKey } from '../creation/packagingRules';
import { StaticResourceResponseDefaultData } from './builtInStaticResource';
import { VideoRemixStorageEvent } from './videoRemixStorage';

/** Where the device keeps a tool's packaging rules: those of one tool are wrong for the next. */
export const packagingConfigCacheKey = (taskType: number) => `packagingV2:${taskType}`;

/** Without an answer the last good record serves, or the built-in one. */
function getOfflineConfig(cacheKey: string): StaticResource {
  const { [packagingConfigKey]: rules }: StaticResource = VideoRemixStorageEvent.getObj(cacheKey);
  return { ...VideoRemixStorageEvent.getStaticResource(), [packagingConfigKey]: rules };
}

/** What a tool offers to choose from. It always answers, also without a network. */
export async function getStaticResourceConfig(task_type: NumberOrText): Promise<StaticResource> {
  const cacheKey = packagingConfigCacheKey(Number(task_type));
  // The request layer has told the user why it failed.
  const answer = await getStaticResourceApi({ task_type }).catch(() => null);
  if (!answer || Object.keys(answer.data).length === 0) return getOfflineConfig(cacheKey);

  const config: StaticResource = { ...StaticResourceResponseDefaultData, ...answer.data };
  VideoRemixStorageEvent.setObj({
    [cacheKey]: { [packagingConfigKey]: config[packagingConfigKey] },
    staticResource: config,
  });
  return config;
}
