import { useQuery } from '@tanstack/react-query';
import { handleNavigateWithLogin } from '../../account/loginGate';
import { getServiceMessage, isSignedOut } from '../../core/requests/errors';
import { queryClient, requireSignedIn } from '../../core/requests/queryClient';
import { generateStoryKeywordsApi, queryStoryKeywordsApi, type StoryKeywordItem } from '../storyApi';
import { readStoryKeywords, saveStoryKeywords } from '../storyKeywords';

const POLL_MS = 1500;
const TIMEOUT_MS = 60_000;

type KeywordState = {
  items: StoryKeywordItem[];
  /** Defined while the service generates new keywords. */
  job?: { id: string; startedAt: number };
  /** Why the last generation failed. */
  problem?: string;
};

/** Starts a generation, or checks the running one. */
async function loadNextState({ items, job }: KeywordState): Promise<KeywordState> {
  if (!job) {
    const { data } = await requireSignedIn(generateStoryKeywordsApi);
    return { items, job: { id: data.exec_id, startedAt: Date.now() } };
  }
  const { data } = await queryStoryKeywordsApi(job.id);
  const status = data.status.toLowerCase();
  if (status === 'running')
    return Date.now() - job.startedAt < TIMEOUT_MS ? { items, job } : { items, problem: '推荐生成超时，请重试' };
  if (status !== 'success') return { items, problem: data.error_message || '推荐生成失败，请重试' };
  if (data.items.length === 0) return { items, problem: '暂无推荐，请重试' };
  saveStoryKeywords(data.items);
  return { items: data.items };
}

const getErrorText = (error: unknown) =>
  isSignedOut(error) ? '登录后即可查看推荐' : (getServiceMessage(error) ?? '推荐加载失败，请重试');

const QUERY_KEY = ['storyKeywords'];

/** Keywords that the service recommends. They are generated when none are saved, and by `generate`. */
export function useKeywordSuggestions(isOpen: boolean) {
  const { data, error, isError, isFetching, refetch } = useQuery({
    queryKey: QUERY_KEY,
    queryFn: () => loadNextState(queryClient.getQueryData<KeywordState>(QUERY_KEY) ?? { items: [] }),
    initialData: (): KeywordState => ({ items: readStoryKeywords() }),
    enabled: isOpen,
    staleTime: ({ state }) => (state.data?.items.length ? Number.POSITIVE_INFINITY : 0),
    refetchInterval: ({ state }) => (state.data?.job && state.status !== 'error' ? POLL_MS : false),
  });
  return {
    items: data.items,
    isGenerating: isFetching || (data.job !== undefined && !isError),
    problem: isError ? getErrorText(error) : data.problem,
    generate: () =>
      handleNavigateWithLogin(() => {
        const { items, job } = data;
        // After a lost response the job may still be running. After the service's own error, its result can't be loaded.
        const isRunning = job && getServiceMessage(error) === undefined && Date.now() - job.startedAt < TIMEOUT_MS;
        if (!isRunning) queryClient.setQueryData<KeywordState>(QUERY_KEY, { items });
        void refetch();
      }),
  };
}
