import type { Episode } from '../core/api/creationConfigApi';
import { parseRouteJson } from '../core/utils/records';
import { number, numberOrText, optional, read, record, text, withDefault } from '../core/utils/schema';
import { getProposedPaths } from './episodes';

/** Web pages send lists as they are, routes as JSON text that may still be encoded. */
export function toList(value: unknown): unknown[] {
  const list = typeof value === 'string' ? parseRouteJson(value) : value;
  return Array.isArray(list) ? list : [];
}

const addresses = { play_url: optional(text), chapter_material: optional(text) };
const cloudFile = record({ ...addresses, baidu_wp_path: text, file_name: text, sort_id: withDefault(number, 0) });
const chapter = record({ chapter_sort: numberOrText, chapter_material: text, size: withDefault(numberOrText, '0') });

function toEpisode(entry: unknown): Episode | null {
  const file = read(cloudFile, entry);
  if (file) return file;
  const found = read(chapter, entry);
  const sort_id = Number(found?.chapter_sort);
  const play_url = found?.chapter_material.trim();
  if (!play_url || !Number.isInteger(sort_id) || sort_id < 0) return null;
  return { ...found, sort_id, play_url, baidu_wp_path: '', file_name: '' };
}

/** The episodes that the drama search page passes on by route, and which of them it proposes. */
export function normalizeIncomingEpisodes(value: unknown) {
  const episodes = toList(value)
    .map(toEpisode)
    .filter((episode) => episode !== null);
  return { episodes, selectedPaths: getProposedPaths(episodes) };
}
