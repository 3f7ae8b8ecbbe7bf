import type { Episode } from '../core/api/creationConfigApi';
import { MAX_VIDEOS, MIN_VIDEOS } from '../core/storage/mediaLimits';
import { findSame } from '../core/utils/findSame';

/** A remix has the same limits for episodes as for videos from the album. */
export const MIN_EPISODE_SELECTION = MIN_VIDEOS;
export const MAX_EPISODE_SELECTION = MAX_VIDEOS;

/** Identifies an episode by the URL or path of its video. Empty: the episode can't be used. */
export const getEpisodeSelectionKey = ({ play_url, chapter_material, baidu_wp_path }: Episode) =>
  [play_url, chapter_material, baidu_wp_path].map((path) => path?.trim()).find(Boolean) ?? '';

/** Finds an episode of an earlier response in a new list. Files of a cloud drive have no numbers of their own. */
export const findSameEpisode = (episodes: readonly Episode[], previous: Episode) =>
  findSame(episodes, identify, identify(previous));

function identify(episode: Episode) {
  const { baidu_wp_path, sort_id = 0 } = episode;
  return { name: baidu_wp_path || (sort_id > 0 ? sort_id : undefined), url: getEpisodeSelectionKey(episode) };
}

/** In the drama's order, not in the order of selection. */
export function getSelectedEpisodes(episodes: readonly Episode[], selectedPaths: readonly string[]) {
  const selected = new Set(selectedPaths);
  return episodes.filter((episode) => selected.has(getEpisodeSelectionKey(episode)));
}

/** The keys of the episodes that the service or the search page has marked as selected. */
export const getPreselectedPaths = (episodes: readonly Episode[]) =>
  episodes.filter(({ selected }) => selected === true).map(getEpisodeSelectionKey);
