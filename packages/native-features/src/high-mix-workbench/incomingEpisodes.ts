import type { Episode } from '../core/api/creationConfigApi';
import { parseRouteJson } from '../core/utils/records';
import { number, numberOrText, optional, read, record, text, withDefault } from '../core/utils/schema';
import { getPreselectedPaths } from './episodes';

/** Accepts a list from a web page, or JSON text from a route, which may be URL-encoded. */
export function parseList(value: unknown): unknown[] {
  const list = typeof value === 'string' ? parseRouteJson(value) : value;
  return Array.isArray(list) ? list : [];
}

const urls = { play_url: optional(text), chapter_material: optional(text) };
const cloudFile = record({ ...urls, baidu_wp_path: text, file_name: text, sort_id: withDefault(number, 0) });
const chapter = record({ chapter_sort: numberOrText, chapter_material: text, size: withDefault(numberOrText, '0') });

function toEpisode(entry: unknown): Episode | null {
  const file = read(cloudFile, entry);
  if (file) return file;
  const fields = read(chapter, entry);
  const sort_id = Number(fields?.chapter_sort);
  const play_url = fields?.chapter_material.trim();
  if (!play_url || !Number.isInteger(sort_id) || sort_id < 0) return null;
  return { ...fields, sort_id, play_url, baidu_wp_path: '', file_name: '' };
}

/** Reads the episodes that the search page has passed in the route, and the keys of the selected ones. */
export function normalizeIncomingEpisodes(value: unknown) {
  const episodes = parseList(value)
    .map(toEpisode)
    .filter((episode) => episode !== null);
  return { episodes, selectedPaths: getPreselectedPaths(episodes) };
}
