import type { AiFeedMaterialRequest, Episode } from '../core/api/creationConfigApi';
import { OVERSEAS_DRAMA } from './aiFeedMaterial';
import { getSelectedEpisodes } from './episodes';

/** A drama or a cloud drive link, with its episodes. */
export type MaterialData = AiFeedMaterialRequest & { selected_episode: Episode[] };

/** NaN if the size is invalid. `Number` alone would accept texts like "" and "1e3". */
function parseSize(size: unknown) {
  if (typeof size === 'string' && /^\s*\d+\s*$/.test(size)) return Number(size);
  return typeof size === 'number' ? size : Number.NaN;
}

/** The selected episodes for the request of a task. Throws an error with a message for the user. */
export function buildCloudMaterialOptions(
  { task_id, task_type, baidu_material, selected_episode }: MaterialData,
  selectedPaths: readonly string[],
) {
  // Overseas episodes without a size have size 0.
  const minSize = task_type === OVERSEAS_DRAMA ? 0 : 1;
  const episodes = getSelectedEpisodes(selected_episode, selectedPaths).map((episode) => {
    const size = parseSize(episode.size);
    if (!Number.isInteger(size) || size < minSize) throw new Error('剧集文件大小无效，请重新获取剧集');
    return { ...episode, size };
  });
  return { task_id, task_type, baidu_material, selected_episode: episodes };
}
