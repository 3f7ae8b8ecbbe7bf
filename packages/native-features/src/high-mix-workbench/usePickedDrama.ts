import { useMemo, useState } from 'react';
import type { AiFeedMaterialRequest, Episode } from '../core/api/creationConfigApi';
import { buildAiFeedMaterialRequest, OVERSEAS_DRAMA } from './aiFeedMaterial';
import { normalizeIncomingEpisodes } from './incomingEpisodes';
import { useHighMixV3Store } from './useHighMixV3Store';
import type { InitialMaterial } from './useWorkbenchParams';
import { OVERSEAS_HIGH_MIX, type WorkbenchTaskType } from './workbenches';

export type PickedDrama = {
  name: string;
  request: AiFeedMaterialRequest;
  /** Came along, to be shown until the service has answered. */
  episodes: Episode[];
};

export type DramaPickOptions = {
  taskType: WorkbenchTaskType;
  initialMaterial?: InitialMaterial;
  /** New with each drama that is sent to the workbench by route. */
  materialSelectionId?: string;
};

/** The drama that was picked last, by route or on the search page. Each pick is a record of its own. */
export function usePickedDrama({ taskType, initialMaterial, materialSelectionId }: DramaPickOptions) {
  const newest = useHighMixV3Store();
  const [{ searchValue, materialRequest }, setPick] = useState(newest);
  // Another workbench that closes above this one only takes back its own pick.
  if (newest.materialRequest && newest.materialRequest !== materialRequest) setPick(newest);
  // What was picked on the search page before the route brought its drama no longer counts.
  const [route, setRoute] = useState({ id: materialSelectionId, outdated: materialRequest });
  if (route.id !== materialSelectionId) setRoute({ id: materialSelectionId, outdated: materialRequest });
  const isRouteNewer = Boolean(materialSelectionId) && materialRequest === route.outdated;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the same drama may come by route once more
  return useMemo((): PickedDrama | null => {
    const ofTool = (request: AiFeedMaterialRequest) =>
      taskType === OVERSEAS_HIGH_MIX ? { ...request, task_type: OVERSEAS_DRAMA } : request;
    if (materialRequest && !isRouteNewer) {
      return { name: searchValue || (initialMaterial?.name ?? ''), request: ofTool(materialRequest), episodes: [] };
    }
    if (!initialMaterial?.task_id && !initialMaterial?.name) return null;
    return {
      name: initialMaterial.name,
      request: buildAiFeedMaterialRequest(ofTool(initialMaterial)),
      episodes: normalizeIncomingEpisodes(initialMaterial.selected_episode).episodes,
    };
  }, [taskType, initialMaterial, materialSelectionId, searchValue, materialRequest, isRouteNewer]);
}
