import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { getAiTemplateDetailApi } from '../../core/api/templateApi';

export function useTemplate(templateId: string) {
  const { data, isError, isFetching, refetch } = useQuery({
    queryKey: ['template', templateId],
    queryFn: async () => (await getAiTemplateDetailApi({ task_type: templateId })).data,
  });
  // A login makes all pages load anew. Whoever signs in on the way to their video finds the template where it was.
  const [known, setKnown] = useState(data);
  if (data && data !== known) setKnown(data);
  return { template: data ?? known, hasFailed: isError && !isFetching, reload: () => void refetch() };
}
