import { useLayoutEffect, useMemo, useState } from 'react';
import type { AiFeedMaterialRequest, Episode } from '../core/api/creationConfigApi';
import { TASK_TYPES } from '../core/tools';
import { useFormState } from '../creation/useFormPart';
import { buildAiFeedMaterialRequest, OVERSEAS_DRAMA } from './aiFeedMaterial';
import { normalizeIncomingEpisodes } from './incomingEpisodes';
import { useHighMixV3Store } from './useHighMixV3Store';
import type { InitialMaterial } from './useWorkbenchParams';
import type { WorkbenchTaskType } from './workbenches';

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

/**
 * Workbenches may lie above one another. The search page was opened from the highest, so its picks are meant for that.
 */
const workbenches: symbol[] = [];

type SearchPick = { searchValue: string; materialRequest: AiFeedMaterialRequest | null };

/** What was picked on the search page. */
function useSearchPick() {
  const [own] = useState(Symbol);
  const newest = useHighMixV3Store();
  // What lies there when this one opens belongs to the one below.
  const [former] = useState(workbenches.length > 0 ? newest.materialRequest : null);
  const [pick, setPick] = useFormState<SearchPick>('drama', { searchValue: '', materialRequest: null });
  useLayoutEffect(() => {
    workbenches.push(own);
    return () => {
      workbenches.splice(workbenches.indexOf(own), 1);
      useHighMixV3Store.getState().resetSearchSelection();
    };
  }, [own]);

  const isMeant = workbenches.length === 0 || workbenches.at(-1) === own;
  const { searchValue, materialRequest } = newest;
  if (isMeant && materialRequest && materialRequest !== former && materialRequest !== pick.materialRequest)
    setPick({ searchValue, materialRequest });
  return pick;
}

/** The drama that was picked last, by route or on the search page. Each pick is a record of its own. */
export function usePickedDrama({ taskType, initialMaterial, materialSelectionId }: DramaPickOptions) {
  const { searchValue, materialRequest } = useSearchPick();
  // What was picked on the search page before the route brought its drama no longer counts.
  const [route, setRoute] = useState({ id: materialSelectionId, outdated: materialRequest });
  if (route.id !== materialSelectionId) setRoute({ id: materialSelectionId, outdated: materialRequest });
  const isRouteNewer = Boolean(materialSelectionId) && materialRequest === route.outdated;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the same drama may come by route once more
  return useMemo((): PickedDrama | null => {
    const ofTool = (request: AiFeedMaterialRequest) =>
      taskType === TASK_TYPES.OVERSEAS_HIGH_MIX ? { ...request, task_type: OVERSEAS_DRAMA } : request;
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
