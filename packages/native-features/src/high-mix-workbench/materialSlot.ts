import isEqual from 'fast-deep-equal';
import type { AiFeedMaterialRequest, Episode, getAiFeedMaterialApi } from '../core/api/creationConfigApi';
import { OVERSEAS_DRAMA } from './aiFeedMaterial';
import type { MaterialData } from './cloudMaterial';
import { preselectEpisodes } from './episodePick';
import { getEpisodeSelectionKey } from './episodes';

/** The episodes of a source, and those that the user takes, in the order of the choice. */
export type MaterialSlot = {
  /** Ready: the service has confirmed the episodes. */
  status: 'empty' | 'loading' | 'ready' | 'failed';
  data: MaterialData | null;
  selectedPaths: readonly string[];
  /** Why it has failed, in the service's words. */
  reason?: string;
};

export const EMPTY_SLOT: MaterialSlot = { status: 'empty', data: null, selectedPaths: [] };

/** What keeps a drama's episodes from being asked for, in the user's words. */
export function findDramaProblem({ task_id, task_type, episodes }: AiFeedMaterialRequest) {
  if (!Number.isSafeInteger(task_id) || task_id <= 0) return '剧集参数无效，请重新选择';
  if (!(task_type > 0)) return '剧集参数无效';
  return task_type === OVERSEAS_DRAMA && !episodes?.length ? '海外剧集参数无效，请重新选择' : null;
}

/** While material loads, the same drama stays to be seen and to choose from. */
export function startLoading(slot: MaterialSlot, { task_id, task_type }: AiFeedMaterialRequest): MaterialSlot {
  const isSame = slot.data?.task_id === task_id && slot.data.task_type === task_type;
  return { ...(isSame ? slot : EMPTY_SLOT), status: 'loading' };
}

/** The user's choice as far as its episodes are still there; who has chosen none keeps none. */
function choose({ data, selectedPaths }: MaterialSlot, episodes: Episode[]) {
  const keys = new Set(episodes.map(getEpisodeSelectionKey));
  const kept = selectedPaths.filter((path) => keys.has(path));
  const wasCleared = Boolean(data?.selected_episode.length) && selectedPaths.length === 0;
  return kept.length > 0 || wasCleared ? kept : preselectEpisodes(episodes);
}

type Answer = Awaited<ReturnType<typeof getAiFeedMaterialApi>>['data'];

export function takeAnswer(slot: MaterialSlot, request: AiFeedMaterialRequest, answer: Answer): MaterialSlot {
  const found = answer.selected_episode.filter(getEpisodeSelectionKey);
  const shown = slot.data?.selected_episode;
  const data = {
    ...request,
    baidu_material: answer.baidu_material ?? request.baidu_material,
    // The same list is not drawn again.
    selected_episode: shown && isEqual(shown, found) ? shown : found,
  };
  return { status: 'ready', data, selectedPaths: choose(slot, found) };
}
