import { useQuery } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import { useLoadingCard, withLoadingCard } from '../../components/loading/loadingCard';
import { getAiNovelRollingResultApi, updateAiNovelRollingApi } from '../../core/api/toolsApi';
import { useAbortSignal } from '../../core/navigation/useAbortSignal';
import { showError } from '../../core/requests/errors';
import { requireSignedIn } from '../../core/requests/queryClient';
import { showToast } from '../../core/toast';
import { useToolConfig } from '../../creation-settings/useToolConfig';
import { useNovelChoices } from '../novelChoices';
import { hasRightLength } from '../novelLength';
import { ROLLING } from '../novelTools';
import { listThemes, listTracks } from '../rollingThemes';
import { type RollingLayout, readLayout, writeLayout } from './rollingLayout';

const EDITED_LAYOUT = { process_type: '1601', state: 1 };

/** The dark page is hard to read on: an edit starts with the one after it. */
const USUAL_THEME = 1;

export type EditorParams = { task_id?: string; texts?: string };

/** 滚动推文: its layout, from what the service keeps of it to what the user makes of it. */
export function useRollingEditor({ task_id = '', texts = '' }: EditorParams) {
  const choices = useNovelChoices();
  const { config } = useToolConfig(ROLLING.taskType, (loaded) => Boolean(listTracks(loaded, choices)?.length));
  const themes = listThemes(config, choices);
  const tracks = listTracks(config, choices);
  const volume = ROLLING.getOffer(config, choices).volume;
  const stored = useQuery({
    queryKey: ['rollingLayout', task_id],
    queryFn: async () =>
      readLayout((await requireSignedIn(() => getAiNovelRollingResultApi({ task_id }))).data.ext_field),
    enabled: task_id !== '',
    // It may have been changed since.
    gcTime: 0,
  });
  useLoadingCard(stored.isLoading, '加载中', { canGoback: true });

  const [changes, setChanges] = useState<Partial<RollingLayout>>({});
  const [saved, setSaved] = useState(changes);
  const theme = themes[USUAL_THEME] ?? themes[0];
  const complete = (known?: Partial<RollingLayout>): RollingLayout => ({
    text: texts,
    background: theme?.background ?? '',
    color: theme?.hexColor ?? '',
    isMusicOn: volume?.switch ?? true,
    music: tracks?.[0],
    musicVolume: volume?.default_music_volume ?? 1,
    ...known,
    ...changes,
  });
  const layout = complete(stored.data);
  const change = (next: Partial<RollingLayout>) => setChanges((current) => ({ ...current, ...next }));
  const visit = useAbortSignal(useIsFocused());

  /** False: it is not saved, and the user knows why, or has left. */
  async function save() {
    const signal = visit.current;
    try {
      await withLoadingCard('正在保存...', async () => {
        // What could not be loaded is not overwritten unseen: only the user's own changes take its place.
        const whole = stored.isError ? complete((await stored.refetch({ throwOnError: true })).data) : layout;
        await updateAiNovelRollingApi({ task_id, ...EDITED_LAYOUT, ext_field: writeLayout(whole) });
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
    hasFailed: stored.isError && !stored.isFetching,
    error: stored.error,
    reload: () => void stored.refetch(),
    hasChanged: changes !== saved,
    save,
    async makeVideo() {
      if (!hasRightLength(layout.text) || !(await save())) return;
      // No page makes a video of an edited layout yet.
      showToast('敬请期待');
    },
  };
}
