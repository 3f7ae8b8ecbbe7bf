import { useEffect, useRef } from 'react';
import { type AiFeedMaterialRequest, type Episode, getAiFeedMaterialApi } from '../core/api/creationConfigApi';
import { getServiceMessage } from '../core/requests/errors';
import { queryClient } from '../core/requests/queryClient';
import { showToast } from '../core/toast';
import { useFormState } from '../creation/useFormState';
import type { MaterialData } from './cloudMaterial';
import { pickRandomEpisodePaths, preselectEpisodes } from './episodePick';
import { getEpisodeSelectionKey, MAX_EPISODE_SELECTION } from './episodes';
import { EMPTY_SLOT, type MaterialSlot, startLoading, takeAnswer } from './materialSlot';
import type { HighMixMaterialSource } from './materialSource';

/** Loads the episodes of one source and keeps the user's choice among them. Only the newest request is answered. */
export function useMaterialSlot(source: HighMixMaterialSource) {
  const [slot, setSlot] = useFormState(`${source} episodes`, EMPTY_SLOT);
  const newest = useRef<AbortController>(null);
  useEffect(() => () => newest.current?.abort(), []);

  function replace(next: MaterialSlot) {
    newest.current?.abort();
    setSlot(next);
  }
  const select = (change: (paths: readonly string[], episodes: Episode[]) => readonly string[]) =>
    setSlot((current) => ({
      ...current,
      selectedPaths: change(current.selectedPaths, current.data?.selected_episode ?? []),
    }));

  return {
    ...slot,
    reset: () => replace(EMPTY_SLOT),
    /** Shows episodes that the service has yet to confirm. */
    preview: (data: MaterialData) =>
      replace({ status: 'empty', data, selectedPaths: preselectEpisodes(data.selected_episode) }),
    fail: () => replace({ ...EMPTY_SLOT, status: 'failed' }),
    async load(request: AiFeedMaterialRequest) {
      newest.current?.abort();
      const attempt = new AbortController();
      newest.current = attempt;
      setSlot((current) => startLoading(current, request));
      try {
        // Material that is already on its way is not asked for again.
        const { data } = await queryClient.fetchQuery({
          queryKey: ['dramaMaterial', request],
          queryFn: () => getAiFeedMaterialApi(request),
          gcTime: 0,
        });
        if (attempt.signal.aborted) return;
        setSlot((current) => takeAnswer(current, request, data));
        if (!data.selected_episode.some(getEpisodeSelectionKey)) showToast('暂无可用剧集');
      } catch (error) {
        if (attempt.signal.aborted) return;
        console.warn('The episodes did not load', error);
        setSlot((current) => ({ ...current, status: 'failed', reason: getServiceMessage(error) }));
      }
    },
    toggle(episode: Episode) {
      const path = getEpisodeSelectionKey(episode);
      const isChosen = slot.selectedPaths.includes(path);
      if (!isChosen && slot.selectedPaths.length >= MAX_EPISODE_SELECTION) {
        showToast(`最多选择${MAX_EPISODE_SELECTION}集`);
      } else {
        select((paths) => (isChosen ? paths.filter((other) => other !== path) : [...paths, path]));
      }
    },
    clearChoice: () => select(() => []),
    pickByChance: () => select((_, episodes) => pickRandomEpisodePaths(episodes)),
  };
}
