import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { showToast } from '../core/toast';
import { getAiStoryConfigApi, type StoryConfig } from './storyApi';
import { initialStoryDraft } from './storyDraft';
import { hydrateStoryDraft, parseStoryRetryPayload, type StoryRetryPayload } from './storyRetry';
import { createStory, type Story } from './storyStore';
import { isOffered } from './validateStory';

/** Creates one story per config. Initially selects the retried story, or else the wedding. */
function createStories(configs: readonly StoryConfig[], retry?: StoryRetryPayload) {
  const isRetried = ({ task_type }: StoryConfig) => task_type === retry?.taskType;
  const stories = configs.map((config) => {
    const draft = initialStoryDraft(config);
    return createStory(config, retry && isRetried(config) ? hydrateStoryDraft(config, draft, retry) : draft);
  });
  const selected =
    stories.find(({ config }) => isRetried(config)) ??
    stories.find(({ config }) => config.story_key === 'wedding') ??
    stories[0];
  return selected && { stories, selected };
}

async function loadConfigs() {
  const { data } = await getAiStoryConfigApi();
  return data.story_config.filter(isOffered).sort((one, other) => one.sort_order - other.sort_order);
}

/** AI故事: the available stories and the selected one. `storyRetry`: the input of a failed task, as JSON. */
export function useStories(storyRetry?: string) {
  const [retry] = useState(() => parseStoryRetryPayload(storyRetry));
  const { data, error, isError, isFetching, refetch } = useQuery({ queryKey: ['aiStory'], queryFn: loadConfigs });
  // Created only once: a login reloads the configs, and must not clear the user's input.
  const [loaded, setLoaded] = useState<ReturnType<typeof createStories>>();
  if (data?.length && !loaded) setLoaded(createStories(data, retry));

  const hasLoaded = loaded !== undefined;
  const showRetryProblem = useEffectEvent(() => {
    if (storyRetry && loaded?.selected.config.task_type !== retry?.taskType) showToast('重试参数不可用，请重新填写');
  });
  useEffect(() => {
    if (hasLoaded) showRetryProblem();
  }, [hasLoaded]);

  return {
    loaded,
    select: (selected: Story) => setLoaded(loaded && { ...loaded, selected }),
    problem: isFetching || loaded ? undefined : isError ? '配置加载失败，请重试' : '故事配置暂不可用',
    error,
    reload: () => void refetch(),
  };
}
