import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';

/** A template as `load` finds it. */
export function useTemplate<Template>(queryKey: [kind: string, id: string], load: () => Promise<{ data: Template }>) {
  const { data, error, isError, isFetching, refetch } = useQuery({
    queryKey,
    queryFn: async () => (await load()).data,
  });
  // A login makes all pages load anew. Whoever signs in on the way to their video finds the template where it was.
  const [known, setKnown] = useState(data);
  if (data && data !== known) setKnown(data);
  return { template: data ?? known, hasFailed: isError && !isFetching, error, reload: () => void refetch() };
}
