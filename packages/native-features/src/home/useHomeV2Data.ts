import { useQuery } from '@tanstack/react-query';
import { HOME_V2_DEFAULT_DATA } from './defaultHomeV2';
import { fetchHomeV2Data, HomeV2StorageEvent } from './homeV2Data';

async function loadHome() {
  const data = await fetchHomeV2Data();
  HomeV2StorageEvent.setData(data);
  return data;
}

/** Returns the saved home until the service has responded. */
export function useHomeV2Data() {
  const { data } = useQuery({
    queryKey: ['homeV2'],
    queryFn: loadHome,
    meta: { isPublic: true },
    initialData: () => HomeV2StorageEvent.getData() ?? HOME_V2_DEFAULT_DATA,
  });
  return { banner: data.banner, jgArea: data.jg_area, jgAreaInner: data.jg_area_inner, areaList: data.area_list };
}
