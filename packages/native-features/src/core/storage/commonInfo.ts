import { useQuery } from '@tanstack/react-query';
import { getCommonInfoApi, type HomeConfig, homeConfig } from '../api/systemApi';
import { MAX_URL_AGE_MS } from '../requests/queryClient';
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

/** For the tools, which show the stored configuration at once. The home page reloads it each time it opens. */
export const useCommonInfo = () =>
  useQuery({
    ...COMMON_INFO_QUERY,
    initialData: getCommonInfo,
    // Its URLs may have expired.
    initialDataUpdatedAt: 0,
    staleTime: MAX_URL_AGE_MS,
  }).data;
