import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';

export function useTemplate<Template>(queryKey: [kind: string, id: string], load: () => Promise<{ data: Template }>) {
  const [, id] = queryKey;
  const { data, error, isError, isFetching, refetch } = useQuery({
    queryKey,
    queryFn: async () => (await load()).data,
  });
  // A login resets all queries. Keeps the template until it has reloaded, so that its form stays filled in.
  const [last, setLast] = useState({ id, template: data });
  if (data && data !== last.template) setLast({ id, template: data });
  const template = data ?? (last.id === id ? last.template : undefined);
  return { template, hasFailed: isError && !isFetching, error, reload: () => void refetch() };
}
