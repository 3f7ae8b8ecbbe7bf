import { getCommonInfoApi, type HomeConfig, homeConfig } from '../api/systemApi';
import { queryClient } from '../requests/queryClient';
import { read } from '../utils/schema';
import { GuideVideoStorageEvent } from './keyValueStores';

/** What the device has of it. Undefined when there is none that can be used. */
export function getCommonInfo(): HomeConfig | undefined {
  const kept = read(homeConfig, GuideVideoStorageEvent.getString('guideVideo'));
  return kept && Object.keys(kept).length > 0 ? kept : undefined;
}

/** What the service names stays known, also when a later answer leaves out the tabs or everything. */
async function fetchCommonInfo(): Promise<HomeConfig> {
  const { data } = await getCommonInfoApi();
  const kept = getCommonInfo() ?? {};
  if (Object.keys(data).length === 0) return kept;
  const info = { ...data, tab_items: data.tab_items ?? kept.tab_items };
  GuideVideoStorageEvent.setString('guideVideo', info);
  return info;
}

/** The home's layout, and the limits and choices that the tools share: one request for all who ask together. */
export const COMMON_INFO = { queryKey: ['commonInfo'], queryFn: fetchCommonInfo };

/** For the tools: the home asks anew whenever it opens. */
export const loadCommonInfo = async () => getCommonInfo() ?? queryClient.fetchQuery(COMMON_INFO);
