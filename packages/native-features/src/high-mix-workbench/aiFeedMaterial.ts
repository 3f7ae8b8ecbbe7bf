import type { AiFeedEpisode, AiFeedMaterialRequest } from '../core/api/creationConfigApi';
import { isRecord } from '../core/utils/records';
import { toList } from './incomingEpisodes';

type MaterialInput = Partial<Record<keyof AiFeedMaterialRequest | 'selected_episode', unknown>>;

/** What the service calls `task_type` of a drama. */
export const DRAMA = 1;
/** Its chapters carry their own addresses. */
export const OVERSEAS_DRAMA = 2;

function toNumber(value: unknown) {
  return typeof value === 'number' || typeof value === 'string' ? Number(value) : Number.NaN;
}

function toEpisode(entry: unknown): AiFeedEpisode | null {
  if (!isRecord(entry)) return null;
  const sort_id = toNumber(entry.sort_id ?? entry.chapter_sort);
  const address = entry.play_url ?? entry.chapter_material;
  const play_url = typeof address === 'string' ? address.trim() : '';
  return Number.isSafeInteger(sort_id) && sort_id >= 0 && play_url ? { sort_id, play_url } : null;
}

/** All episodes, or none when one of them is unusable: a drama with gaps would be cut wrongly. */
export function normalizeAiFeedMaterialEpisodes(input: unknown) {
  const episodes = toList(input).map(toEpisode);
  return episodes.every((episode) => episode !== null) ? episodes : [];
}

const hasChapters = (input: unknown) =>
  toList(input).some((entry) => isRecord(entry) && ('chapter_sort' in entry || 'chapter_material' in entry));

export function buildAiFeedMaterialRequest(input: MaterialInput): AiFeedMaterialRequest {
  const source = input.episodes ?? input.selected_episode;
  const request = {
    task_id: toNumber(input.task_id ?? 0),
    task_type: hasChapters(source) ? OVERSEAS_DRAMA : toNumber(input.task_type ?? DRAMA),
    baidu_material: typeof input.baidu_material === 'string' ? input.baidu_material : '',
  };
  const episodes = request.task_type === OVERSEAS_DRAMA ? normalizeAiFeedMaterialEpisodes(source) : [];
  return episodes.length > 0 ? { ...request, episodes } : request;
}
