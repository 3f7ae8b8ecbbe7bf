import { useMemo } from 'react';
import type { AiFeedMaterialRequest, Episode } from '../core/api/creationConfigApi';
import { TASK_TYPES } from '../core/tools';
import { useFormState } from '../creation/useFormState';
import { buildAiFeedMaterialRequest, OVERSEAS_DRAMA } from './aiFeedMaterial';
import { useSearchResult } from './dramaSearch';
import { normalizeIncomingEpisodes } from './incomingEpisodes';
import type { InitialMaterial } from './useWorkbenchParams';
import type { WorkbenchTaskType } from './workbenches';

export type PickedDrama = {
  /** In milliseconds. The same drama may be picked once more. */
  pickedAt: number;
  name: string;
  request: AiFeedMaterialRequest;
  /** Came along, to be shown until the service has answered. */
  episodes: Episode[];
};

export type DramaPickOptions = {
  taskType: WorkbenchTaskType;
  initialMaterial?: InitialMaterial;
  /** Any text. A new one picks the drama of the route again. */
  materialSelectionId?: string;
};

/** The drama of a route is picked when it arrives. Without an id it does not replace one from the search page. */
const pickByRoute = (id?: string) => ({ id, pickedAt: id ? Date.now() : 0 });

/** The drama that was picked last, by route or on the search page. Each pick is one record, which is taken over once. */
export function usePickedDrama({ taskType, initialMaterial, materialSelectionId }: DramaPickOptions) {
  const { searchValue, materialRequest, pickedAt } = useSearchResult();
  const [route, setRoute] = useFormState('route', () => pickByRoute(materialSelectionId));
  if (route.id !== materialSelectionId) setRoute(pickByRoute(materialSelectionId));
  const isRouteNewer = route.pickedAt >= pickedAt;

  return useMemo((): PickedDrama | null => {
    const ofTool = (request: AiFeedMaterialRequest) =>
      taskType === TASK_TYPES.OVERSEAS_HIGH_MIX ? { ...request, task_type: OVERSEAS_DRAMA } : request;
    if (materialRequest && !isRouteNewer)
      return { pickedAt, name: searchValue, request: ofTool(materialRequest), episodes: [] };
    if (!initialMaterial?.task_id && !initialMaterial?.name) return null;
    return {
      pickedAt: route.pickedAt,
      name: initialMaterial.name,
      request: buildAiFeedMaterialRequest(ofTool(initialMaterial)),
      episodes: normalizeIncomingEpisodes(initialMaterial.selected_episode).episodes,
    };
  }, [taskType, initialMaterial, route.pickedAt, searchValue, materialRequest, pickedAt, isRouteNewer]);
}
