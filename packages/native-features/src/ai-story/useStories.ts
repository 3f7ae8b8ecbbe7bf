import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { showToast } from '../core/toast';
import { getAiStoryConfigApi, type StoryConfig } from './storyApi';
import { initialStoryDraft } from './storyDraft';
import { hydrateStoryDraft, parseStoryRetryPayload, type StoryRetryPayload } from './storyRetry';
import { createStory, type Story } from './storyStore';
import { isOffered } from './validateStory';

/** One for each kind. The retried one comes first, otherwise the wedding. */
function openStories(configs: readonly StoryConfig[], retry?: StoryRetryPayload) {
  const isRetried = ({ task_type }: StoryConfig) => task_type === retry?.taskType;
  const stories = configs.map((config) => {
    const draft = initialStoryDraft(config);
    return createStory(config, retry && isRetried(config) ? hydrateStoryDraft(config, draft, retry) : draft);
  });
  const shown =
    stories.find(({ config }) => isRetried(config)) ??
    stories.find(({ config }) => config.story_key === 'wedding') ??
    stories[0];
  return shown && { stories, shown };
}

async function loadConfigs() {
  const { data } = await getAiStoryConfigApi();
  return data.story_config.filter(isOffered).sort((one, other) => one.sort_order - other.sort_order);
}

/** AI故事: the kinds of story that are offered, and the one that shows. `storyRetry`: an earlier task to start from. */
export function useStories(storyRetry?: string) {
  const [retry] = useState(() => parseStoryRetryPayload(storyRetry));
  const { data, error, isError, isFetching, refetch } = useQuery({ queryKey: ['aiStory'], queryFn: loadConfigs });
  // A login makes all pages load anew. What was entered by then stays.
  const [open, setOpen] = useState<ReturnType<typeof openStories>>();
  if (data?.length && !open) setOpen(openStories(data, retry));

  const isOpen = open !== undefined;
  const explain = useEffectEvent(() => {
    if (storyRetry && open?.shown.config.task_type !== retry?.taskType) showToast('重试参数不可用，请重新填写');
  });
  useEffect(() => {
    if (isOpen) explain();
  }, [isOpen]);

  return {
    open,
    show: (shown: Story) => setOpen(open && { ...open, shown }),
    problem: isFetching || open ? undefined : isError ? '配置加载失败，请重试' : '故事配置暂不可用',
    error,
    reload: () => void refetch(),
  };
}
