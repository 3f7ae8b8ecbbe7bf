import type { Episode } from '../core/api/creationConfigApi';
import { MAX_VIDEOS, MIN_VIDEOS } from '../core/storage/mediaLimits';

/** How many episodes a remix is made of: as many as it takes videos from the album. */
export const MIN_EPISODE_SELECTION = MIN_VIDEOS;
export const MAX_EPISODE_SELECTION = MAX_VIDEOS;

/** Where an episode's video lies, which tells it from the others. Empty: the episode can't be used. */
export const getEpisodeSelectionKey = ({ play_url, chapter_material, baidu_wp_path }: Episode) =>
  [play_url, chapter_material, baidu_wp_path].map((address) => address?.trim()).find(Boolean) ?? '';

/** In the drama's order, whatever order they were chosen in. */
export function getSelectedEpisodes(episodes: readonly Episode[], selectedPaths: readonly string[]) {
  const selected = new Set(selectedPaths);
  return episodes.filter((episode) => selected.has(getEpisodeSelectionKey(episode)));
}

/** The keys of the episodes that the service or the search page proposes. */
export const getProposedPaths = (episodes: readonly Episode[]) =>
  episodes.filter(({ selected }) => selected === true).map(getEpisodeSelectionKey);
