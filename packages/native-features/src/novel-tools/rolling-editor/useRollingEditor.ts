import { useQuery } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import { useLoadingCard, withLoadingCard } from '../../components/loading/loadingCard';
import { getAiNovelRollingResultApi, updateAiNovelRollingApi } from '../../core/api/toolsApi';
import { useAbortSignal } from '../../core/navigation/useAbortSignal';
import { showError } from '../../core/requests/errors';
import { requireSignedIn } from '../../core/requests/queryClient';
import { showToast } from '../../core/toast';
import { updateTrack } from '../../creation-settings/toolSettings';
import { useToolConfig } from '../../creation-settings/useToolConfig';
import { checkChapterLength } from '../checkChapterLength';
import { useNovelConfig } from '../novelConfig';
import { ROLLING } from '../novelTools';
import { listThemes, listTracks, updateBackground } from '../rollingThemes';
import { parseLayout, type RollingLayout, serializeLayout } from './rollingLayout';

const EDITED_LAYOUT = { process_type: '1601', state: 1 };

/** The first theme is dark and hard to read. */
const DEFAULT_THEME_INDEX = 1;

export type EditorParams = { task_id?: string; texts?: string };

/** The layout of a 滚动推文 video: loads it, applies the user's changes, and saves it. */
export function useRollingEditor({ task_id = '', texts = '' }: EditorParams) {
  const novelConfig = useNovelConfig();
  const { config } = useToolConfig(ROLLING.taskType, (loaded) => Boolean(listTracks(loaded, novelConfig)?.length));
  const themes = listThemes(config, novelConfig);
  const tracks = listTracks(config, novelConfig);
  const volume = ROLLING.getSoundOptions(config, novelConfig).volume;
  const layoutQuery = useQuery({
    queryKey: ['rollingLayout', task_id],
    queryFn: async () =>
      parseLayout((await requireSignedIn(() => getAiNovelRollingResultApi({ task_id }))).data.ext_field),
    enabled: task_id !== '',
    // Always reload the layout, as it may have changed.
    gcTime: 0,
  });
  useLoadingCard(layoutQuery.isLoading, '加载中', { canGoback: true });

  const [changes, setChanges] = useState<Partial<RollingLayout>>({});
  const [saved, setSaved] = useState(changes);
  const theme = themes[DEFAULT_THEME_INDEX] ?? themes[0];
  function completeLayout(loaded?: Partial<RollingLayout>): RollingLayout {
    const layout = {
      text: texts,
      background: theme?.background ?? '',
      color: theme?.hexColor ?? '',
      isMusicOn: volume?.switch ?? true,
      music: tracks?.[0],
      musicVolume: volume?.default_music_volume ?? 1,
      ...loaded,
      ...changes,
    };
    return updateTrack({ ...layout, background: updateBackground(layout.background, themes) }, tracks);
  }
  const layout = completeLayout(layoutQuery.data);
  const change = (next: Partial<RollingLayout>) => setChanges((current) => ({ ...current, ...next }));
  const abortSignal = useAbortSignal(useIsFocused());

  /** Resolves to false if the user has left the page, or after a toast if the request has failed. */
  async function save() {
    const signal = abortSignal.current;
    try {
      await withLoadingCard('正在保存...', async () => {
        // If the layout did not load, load it first: the defaults must not overwrite it.
        const latest = layoutQuery.isError
          ? completeLayout((await layoutQuery.refetch({ throwOnError: true })).data)
          : layout;
        await updateAiNovelRollingApi({ task_id, ...EDITED_LAYOUT, ext_field: serializeLayout(latest) });
      });
    } catch (error) {
      showError(error);
      return false;
    }
    setSaved(changes);
    return !signal?.aborted;
  }

  return {
    layout,
    change,
    themes,
    tracks,
    volume,
    hasFailed: layoutQuery.isError && !layoutQuery.isFetching,
    error: layoutQuery.error,
    reload: () => void layoutQuery.refetch(),
    hasChanged: changes !== saved,
    save,
    async createVideo() {
      if (!checkChapterLength(layout.text) || !(await save())) return;
      // Creating a video from an edited layout is not supported yet.
      showToast('敬请期待');
    },
  };
}
