import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';

export function useTemplate<Template>(queryKey: [kind: string, id: string], load: () => Promise<{ data: Template }>) {
  const { data, error, isError, isFetching, refetch } = useQuery({
    queryKey,
    queryFn: async () => (await load()).data,
  });
  // A login resets all queries. Keeps the template until it has reloaded, so that its form stays filled in.
  const [lastTemplate, setLastTemplate] = useState(data);
  if (data && data !== lastTemplate) setLastTemplate(data);
  return { template: data ?? lastTemplate, hasFailed: isError && !isFetching, error, reload: () => void refetch() };
}
