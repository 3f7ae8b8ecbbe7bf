import { useQuery } from '@tanstack/react-query';

export function useTemplate<Template>(queryKey: [kind: string, id: string], load: () => Promise<{ data: Template }>) {
  const { data, error, isError, isFetching, refetch } = useQuery({
    queryKey,
    queryFn: async () => (await load()).data,
    meta: { isPublic: true },
  });
  return { template: data, hasFailed: isError && !isFetching, error, reload: () => void refetch() };
}
