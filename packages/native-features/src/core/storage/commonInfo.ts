import { getCommonInfoApi, type HomeConfig, homeConfig } from '../api/systemApi';
import { queryClient } from '../requests/queryClient';
import { read } from '../utils/schema';
import { GuideVideoStorageEvent } from './keyValueStores';

/** The stored configuration. Undefined if there is no valid one. */
export function getCommonInfo(): HomeConfig | undefined {
  const saved = read(homeConfig, GuideVideoStorageEvent.getString('guideVideo'));
  return saved && Object.keys(saved).length > 0 ? saved : undefined;
}

/** If the response lacks the tabs or is empty, the stored values remain. */
async function fetchCommonInfo(): Promise<HomeConfig> {
  const { data } = await getCommonInfoApi();
  const saved = getCommonInfo() ?? {};
  if (Object.keys(data).length === 0) return saved;
  const info = { ...data, tab_items: data.tab_items ?? saved.tab_items };
  GuideVideoStorageEvent.setString('guideVideo', info);
  return info;
}

/** Query for the layout of the home page, and the limits and options that all tools share. */
export const COMMON_INFO_QUERY = { queryKey: ['commonInfo'], queryFn: fetchCommonInfo, meta: { isPublic: true } };

/** For the tools, which can use the stored configuration. The home page reloads it each time it opens. */
export const loadCommonInfo = async () => getCommonInfo() ?? queryClient.fetchQuery(COMMON_INFO_QUERY);
