import { useMemo } from 'react';
import type { AiFeedMaterialRequest, Episode } from '../core/api/creationConfigApi';
import { TASK_TYPES } from '../core/tools';
import { useFormState } from '../creation/useFormState';
import { buildAiFeedMaterialRequest, OVERSEAS_DRAMA } from './aiFeedMaterial';
import { useSearchResult } from './dramaSearch';
import { normalizeIncomingEpisodes } from './incomingEpisodes';
import type { InitialMaterial } from './useWorkbenchParams';
import type { WorkbenchTaskType } from './workbenches';

export type SelectedDrama = {
  /** Timestamp in milliseconds. It differs if the user selects the same drama again. */
  pickedAt: number;
  name: string;
  request: AiFeedMaterialRequest;
  /** From the route, shown until the service has confirmed them. */
  episodes: Episode[];
};

export type SelectedDramaOptions = {
  taskType: WorkbenchTaskType;
  initialMaterial?: InitialMaterial;
  /** A new id selects the drama of the route again. */
  materialSelectionId?: string;
};

/** Without an id, the drama of the route does not replace one from the search page. */
const createRouteSelection = (id?: string) => ({ id, pickedAt: id ? Date.now() : 0 });

/** The drama that was selected last, by the route or on the search page. Each selection is a new object. */
export function useSelectedDrama({ taskType, initialMaterial, materialSelectionId }: SelectedDramaOptions) {
  const { searchValue, materialRequest, pickedAt } = useSearchResult();
  const [route, setRoute] = useFormState('route', () => createRouteSelection(materialSelectionId));
  if (route.id !== materialSelectionId) setRoute(createRouteSelection(materialSelectionId));
  const isRouteNewer = route.pickedAt >= pickedAt;

  return useMemo((): SelectedDrama | null => {
    const withDramaType = (request: AiFeedMaterialRequest) =>
      taskType === TASK_TYPES.OVERSEAS_HIGH_MIX ? { ...request, task_type: OVERSEAS_DRAMA } : request;
    if (materialRequest && !isRouteNewer)
      return { pickedAt, name: searchValue, request: withDramaType(materialRequest), episodes: [] };
    if (!initialMaterial?.task_id && !initialMaterial?.name) return null;
    return {
      pickedAt: route.pickedAt,
      name: initialMaterial.name,
      request: buildAiFeedMaterialRequest(withDramaType(initialMaterial)),
      episodes: normalizeIncomingEpisodes(initialMaterial.selected_episode).episodes,
    };
  }, [taskType, initialMaterial, route.pickedAt, searchValue, materialRequest, pickedAt, isRouteNewer]);
}
