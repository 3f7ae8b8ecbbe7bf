import { useMemo, useState } from 'react';
import { useLoaded } from '../core/useLoaded';
import { fetchHomeV2Data, HOME_V2_DEFAULT_DATA, type HomeV2Data, HomeV2StorageEvent } from './homeV2Data';

/** What the service has instead of the record on screen, kept for the next start. Null when nothing is new. */
async function fetchNewerData(shown: HomeV2Data) {
  const data = await fetchHomeV2Data();
  if (JSON.stringify(data) === JSON.stringify(shown)) return null;
  HomeV2StorageEvent.setData(data);
  return data;
}

/** Shows at once what the device has, and asks the service one time for something newer. */
export function useHomeV2Data() {
  const [stored] = useState(() => HomeV2StorageEvent.getData() ?? HOME_V2_DEFAULT_DATA);
  const newer = useLoaded('a newer home', '', () => fetchNewerData(stored));
  const shown = newer.value ?? stored;
  return useMemo(
    () => ({
      banner: shown.banner,
      jgArea: shown.jg_area,
      jgAreaInner: shown.jg_area_inner,
      areaList: shown.area_list,
    }),
    [shown],
  );
}
