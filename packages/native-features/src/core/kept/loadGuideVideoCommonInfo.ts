import { getCommonInfoApi, type HomeConfig, homeConfig } from '../api/systemApi';
import { read } from '../values/read';
import { GuideVideoStorageEvent } from './keyValueStores';

/** An answer without anything changes nothing that was known: null then. */
export async function fetchCommonInfo(): Promise<HomeConfig | null> {
  const { data } = await getCommonInfoApi();
  if (Object.keys(data).length === 0) return null;
  GuideVideoStorageEvent.setString('guideVideo', data);
  return data;
}

let request: Promise<HomeConfig | null> | undefined;

/**
 * The limits and choices that the tools share. The home keeps them on the device when it loads; without them the
 * service is asked, once for all callers. Null when it has none.
 */
export async function loadGuideVideoCommonInfo(): Promise<HomeConfig | null> {
  const kept = read(homeConfig, GuideVideoStorageEvent.getString('guideVideo'));
  if (kept && Object.keys(kept).length > 0) return kept;
  request ??= fetchCommonInfo().catch((error) => {
    request = undefined;
    throw error;
  });
  return request;
}
