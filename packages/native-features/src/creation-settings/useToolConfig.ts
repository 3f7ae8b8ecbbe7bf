import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import type { StaticResource } from '../core/api/creationConfigApi';
import { showToast } from '../core/toast';
import { getStaticResourceConfig } from './getStaticResourceConfig';

/** The options of a tool. Shows a toast if they aren't usable. */
export function useToolConfig(taskType: number, isUsable: (config?: StaticResource) => boolean) {
  const { data, isFetching, refetch } = useQuery({
    queryKey: ['toolConfig', taskType],
    async queryFn({ signal }) {
      const loaded = await getStaticResourceConfig(taskType);
      if (!isUsable(loaded) && !signal.aborted) showToast('请求失败，请稍后再试');
      return loaded;
    },
  });
  // A login resets all queries. Keeps the options until they have reloaded: a press would create the task without them.
  const [last, setLast] = useState({ taskType, data });
  if (data && data !== last.data) setLast({ taskType, data });
  const config = data ?? (last.taskType === taskType ? last.data : undefined);
  return {
    config,
    isLoading: isFetching && !isUsable(config),
    reload: async () => (await refetch()).data,
  };
}
