import { useQuery } from '@tanstack/react-query';
import { handleNavigateWithLogin } from '../../account/loginGate';
import { getServiceMessage, isSignedOut } from '../../core/requests/errors';
import { requireSignedIn } from '../../core/requests/queryClient';
import { generateStoryKeywordsApi, queryStoryKeywordsApi, type StoryKeywordItem } from '../storyApi';
import { keepStoryKeywords, readStoryKeywords } from '../storyKeywords';

const POLL_MS = 1500;
const LONGEST_SEARCH_MS = 60_000;

type KeywordSearch = {
  /** The last ones that were found. */
  items: StoryKeywordItem[];
  /** The service's own search, while it runs. */
  job?: { id: string; begun: number };
  /** Why the last search found nothing. */
  problem?: string;
};

async function takeStep({ items, job }: KeywordSearch): Promise<KeywordSearch> {
  if (!job) {
    const { data } = await requireSignedIn(generateStoryKeywordsApi);
    return { items, job: { id: data.exec_id, begun: Date.now() } };
  }
  const { data } = await queryStoryKeywordsApi(job.id);
  const status = data.status.toLowerCase();
  if (status === 'running')
    return Date.now() - job.begun < LONGEST_SEARCH_MS ? { items, job } : { items, problem: '推荐生成超时，请重试' };
  if (status !== 'success') return { items, problem: data.error_message || '推荐生成失败，请重试' };
  if (data.items.length === 0) return { items, problem: '暂无推荐，请重试' };
  keepStoryKeywords(data.items);
  return { items: data.items };
}

const explain = (error: unknown) =>
  isSignedOut(error) ? '登录后即可查看推荐' : (getServiceMessage(error) ?? '推荐加载失败，请重试');

/** Keywords that the service recommends. It looks for them when there are none yet, and whenever it is asked to. */
export function useKeywordSearch(isOpen: boolean) {
  const { data, error, isError, isFetching, refetch } = useQuery({
    queryKey: ['storyKeywords'],
    queryFn: ({ client, queryKey }) => takeStep(client.getQueryData<KeywordSearch>(queryKey) ?? { items: [] }),
    initialData: (): KeywordSearch => ({ items: readStoryKeywords() }),
    enabled: isOpen,
    staleTime: ({ state }) => (state.data?.items.length ? Number.POSITIVE_INFINITY : 0),
    refetchInterval: ({ state }) => (state.data?.job && state.status !== 'error' ? POLL_MS : false),
  });
  return {
    items: data.items,
    isSearching: isFetching || (data.job !== undefined && !isError),
    problem: isError ? explain(error) : data.problem,
    search: () => handleNavigateWithLogin(() => void refetch()),
  };
}
