import { useQuery } from '@tanstack/react-query';
import type { StaticResource } from '../core/api/creationConfigApi';
import { showToast } from '../core/toast';
import { getStaticResourceConfig } from './getStaticResourceConfig';

/** The options of a tool. Shows a toast if they aren't usable. */
export function useToolConfig(taskType: number, isUsable: (config?: StaticResource) => boolean) {
  const { data, isFetching, refetch } = useQuery({
    queryKey: ['toolConfig', taskType],
    async queryFn({ signal, client, queryKey }) {
      const loaded = await getStaticResourceConfig(taskType, client.getQueryData(queryKey));
      if (!isUsable(loaded) && !signal.aborted) showToast('请求失败，请稍后再试');
      return loaded;
    },
    meta: { isPublic: true },
  });
  return {
    config: data,
    isLoading: isFetching && !isUsable(data),
    reload: async () => (await refetch()).data,
  };
}
