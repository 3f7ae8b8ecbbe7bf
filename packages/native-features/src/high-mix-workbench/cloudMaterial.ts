import type { AiFeedMaterialRequest, Episode } from '../core/api/creationConfigApi';
import { OVERSEAS_DRAMA } from './aiFeedMaterial';
import { getSelectedEpisodes } from './episodes';

/** A drama or a cloud drive link, with the episodes that were found there. */
export type MaterialData = AiFeedMaterialRequest & { selected_episode: Episode[] };

/** Not a number for whatever isn't one: a part of a text doesn't count. */
function toSize(size: unknown) {
  if (typeof size === 'string' && /^\s*\d+\s*$/.test(size)) return Number(size);
  return typeof size === 'number' ? size : Number.NaN;
}

/** Tells the service which episodes a task is made of. Fails with a message for the user. */
export function buildCloudMaterialOptions(
  { task_id, task_type, baidu_material, selected_episode }: MaterialData,
  selectedPaths: readonly string[],
) {
  // The chapters of overseas dramas may come without a size.
  const leastSize = task_type === OVERSEAS_DRAMA ? 0 : 1;
  const episodes = getSelectedEpisodes(selected_episode, selectedPaths).map((episode) => {
    const size = toSize(episode.size);
    if (!Number.isInteger(size) || size < leastSize) throw new Error('剧集文件大小无效，请重新获取剧集');
    return { ...episode, size };
  });
  return { task_id, task_type, baidu_material, selected_episode: episodes };
}
