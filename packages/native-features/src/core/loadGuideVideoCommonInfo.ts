import { getCommonInfoApi, type HomeConfig } from './api/systemApi';
import { GuideVideoStorage, GuideVideoStorageEvent } from './keyValueStores';
import { isRecord, parseRecord } from './records';

const isFilled = (value: unknown): value is HomeConfig => isRecord(value) && Object.keys(value).length > 0;

async function fetchCommonInfo() {
  const { data } = await getCommonInfoApi();
  if (!isFilled(data)) return null;
  GuideVideoStorageEvent.setString('guideVideo', data);
  return data;
}

let request: Promise<HomeConfig | null> | undefined;

/**
 * The limits and choices that the tools share. The home keeps them on the device when it loads; without them the
 * service is asked, once for all callers. Null when it has none.
 */
export async function loadGuideVideoCommonInfo(): Promise<HomeConfig | null> {
  const kept = parseRecord(GuideVideoStorage.getString('guideVideo'));
  if (isFilled(kept)) return kept;
  request ??= fetchCommonInfo().catch((error) => {
    request = undefined;
    throw error;
  });
  return request;
}
