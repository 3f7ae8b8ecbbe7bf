import type { Episode } from '../core/api/creationConfigApi';
import { getEpisodeSelectionKey, getProposedPaths, MAX_EPISODE_SELECTION } from './episodes';

const PICK_SIZE = 6;

/** Every usable episode once, in the drama's order. */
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

/** How many of the episodes still to pick must follow each other directly, after one that is left out or picked. */
type Pairs = { afterGap: number; afterPick: number };
const IMPOSSIBLE: Pairs = { afterGap: Infinity, afterPick: Infinity };

/**
 * Picks episodes from all over the drama: as few as possible follow each other directly, and among equally good picks
 * chance decides.
 */
export function pickRandomEpisodePaths(episodes: readonly Episode[], count = PICK_SIZE, random = Math.random) {
  const candidates = listCandidates(episodes);
  const size = Math.min(count, candidates.length);

  // By position and by the number of episodes still to pick; filled from the end.
  const leastPairs: Pairs[][] = [[{ afterGap: 0, afterPick: 0 }]];
  const compare = (position: number, open: number, pairs: boolean) => ({
    skip: (leastPairs[position]?.[open] ?? IMPOSSIBLE).afterGap,
    take: (leastPairs[position]?.[open - 1] ?? IMPOSSIBLE).afterPick + Number(pairs),
  });
  for (const { followsPrevious } of [...candidates].reverse()) {
    leastPairs.unshift(
      Array.from({ length: size + 1 }, (_, open) => {
        const { skip, take } = compare(0, open, false);
        return { afterGap: Math.min(skip, take), afterPick: Math.min(skip, take + Number(followsPrevious)) };
      }),
    );
  }

  const picked: string[] = [];
  let isPreviousPicked = false;
  candidates.forEach(({ key, followsPrevious }, position) => {
    const open = size - picked.length;
    if (open === 0) return;
    const { skip, take } = compare(position + 1, open, isPreviousPicked && followsPrevious);
    isPreviousPicked = take < skip || (take === skip && random() < open / (candidates.length - position));
    if (isPreviousPicked) picked.push(key);
  });
  return picked;
}

/** What is selected in a list that just came: what is proposed, or else a random pick. */
export function preselectEpisodes(episodes: readonly Episode[]) {
  const proposed = getProposedPaths(episodes).slice(0, MAX_EPISODE_SELECTION);
  return proposed.length > 0 ? proposed : pickRandomEpisodePaths(episodes);
}
