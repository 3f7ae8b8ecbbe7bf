import type { Episode } from '../core/api/creationConfigApi';
import { getEpisodeSelectionKey, getPreselectedPaths, MAX_EPISODE_SELECTION } from './episodes';

const DEFAULT_COUNT = 6;

/** The usable episodes in the drama's order, without duplicates. */
function listCandidates(episodes: readonly Episode[]) {
  const numbers = new Map<string, number>();
  episodes.forEach((episode, index) => {
    const key = getEpisodeSelectionKey(episode);
    const number = Number(episode.sort_id);
    if (key && !numbers.has(key)) numbers.set(key, number > 0 ? number : index + 1);
  });
  return [...numbers]
    .sort(([, one], [, other]) => one - other)
    .map(([key, number], index, sorted) => ({ key, followsPrevious: number - 1 === sorted[index - 1]?.[1] }));
}

/** The minimum of adjacent pairs in the remaining picks, after a skipped and after a picked episode. */
type MinAdjacent = { afterSkip: number; afterPick: number };
const IMPOSSIBLE: MinAdjacent = { afterSkip: Infinity, afterPick: Infinity };

/** Picks random episodes, as few of them adjacent as possible, so that they cover the whole drama. */
export function pickRandomEpisodePaths(episodes: readonly Episode[], count = DEFAULT_COUNT, random = Math.random) {
  const candidates = listCandidates(episodes);
  const size = Math.min(count, candidates.length);

  // Index of the candidate → number of remaining picks → result. Filled from the last candidate to the first.
  const minAdjacent: MinAdjacent[][] = [[{ afterSkip: 0, afterPick: 0 }]];
  const getCosts = (index: number, remaining: number, isAdjacent: boolean) => ({
    skip: (minAdjacent[index]?.[remaining] ?? IMPOSSIBLE).afterSkip,
    pick: (minAdjacent[index]?.[remaining - 1] ?? IMPOSSIBLE).afterPick + Number(isAdjacent),
  });
  for (const { followsPrevious } of [...candidates].reverse()) {
    minAdjacent.unshift(
      Array.from({ length: size + 1 }, (_, remaining) => {
        const { skip, pick } = getCosts(0, remaining, false);
        return { afterSkip: Math.min(skip, pick), afterPick: Math.min(skip, pick + Number(followsPrevious)) };
      }),
    );
  }

  const picked: string[] = [];
  let isPreviousPicked = false;
  candidates.forEach(({ key, followsPrevious }, index) => {
    const remaining = size - picked.length;
    if (remaining === 0) return;
    const { skip, pick } = getCosts(index + 1, remaining, isPreviousPicked && followsPrevious);
    isPreviousPicked = pick < skip || (pick === skip && random() < remaining / (candidates.length - index));
    if (isPreviousPicked) picked.push(key);
  });
  return picked;
}

/** The selection in a newly loaded list: the preselected episodes, or else random ones. */
export function getInitialSelection(episodes: readonly Episode[]) {
  const preselected = getPreselectedPaths(episodes).slice(0, MAX_EPISODE_SELECTION);
  return preselected.length > 0 ? preselected : pickRandomEpisodePaths(episodes);
}
