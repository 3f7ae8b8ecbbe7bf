import { useEffect, useRef } from 'react';
import { type AiFeedMaterialRequest, type Episode, getAiFeedMaterialApi } from '../core/api/creationConfigApi';
import { getServiceMessage } from '../core/requests/errors';
import { queryClient } from '../core/requests/queryClient';
import { showToast } from '../core/toast';
import { useFormState } from '../creation/useFormState';
import type { MaterialData } from './cloudMaterial';
import { applyResponse, EMPTY_LIST, type EpisodeList, startLoading } from './episodeList';
import { getEpisodeSelectionKey, MAX_EPISODE_SELECTION } from './episodes';
import { getInitialSelection, pickRandomEpisodePaths } from './initialSelection';
import type { HighMixMaterialSource } from './materialSource';

/** Loads and selects the episodes of one source. A new request replaces the previous one. */
export function useEpisodeList(source: HighMixMaterialSource) {
  const [list, setList] = useFormState(`${source} episodes`, EMPTY_LIST);
  const controllerRef = useRef<AbortController>(null);
  useEffect(() => () => controllerRef.current?.abort(), []);

  function replace(next: EpisodeList) {
    controllerRef.current?.abort();
    setList(next);
  }
  const updateSelection = (update: (paths: readonly string[], episodes: Episode[]) => readonly string[]) =>
    setList((current) => ({
      ...current,
      selectedPaths: update(current.selectedPaths, current.data?.selected_episode ?? []),
    }));

  return {
    ...list,
    reset: () => replace(EMPTY_LIST),
    /** Shows episodes before the service has confirmed them. */
    preview: (data: MaterialData) =>
      replace({ status: 'empty', data, selectedPaths: getInitialSelection(data.selected_episode) }),
    fail: () => replace({ ...EMPTY_LIST, status: 'failed' }),
    async load(request: AiFeedMaterialRequest) {
      controllerRef.current?.abort();
      const controller = new AbortController();
      controllerRef.current = controller;
      setList((current) => startLoading(current, request));
      try {
        // Two loads of the same material share one request.
        const { data } = await queryClient.fetchQuery({
          queryKey: ['dramaMaterial', request],
          queryFn: () => getAiFeedMaterialApi(request),
          gcTime: 0,
        });
        if (controller.signal.aborted) return;
        setList((current) => applyResponse(current, request, data));
        if (!data.selected_episode.some(getEpisodeSelectionKey)) showToast('暂无可用剧集');
      } catch (error) {
        if (controller.signal.aborted) return;
        console.warn('The episodes did not load', error);
        setList((current) => ({ ...current, status: 'failed', reason: getServiceMessage(error) }));
      }
    },
    toggle(episode: Episode) {
      const path = getEpisodeSelectionKey(episode);
      const isSelected = list.selectedPaths.includes(path);
      if (!isSelected && list.selectedPaths.length >= MAX_EPISODE_SELECTION) {
        showToast(`最多选择${MAX_EPISODE_SELECTION}集`);
      } else {
        updateSelection((paths) => (isSelected ? paths.filter((other) => other !== path) : [...paths, path]));
      }
    },
    clearSelection: () => updateSelection(() => []),
    selectRandom: () => updateSelection((_, episodes) => pickRandomEpisodePaths(episodes)),
  };
}
