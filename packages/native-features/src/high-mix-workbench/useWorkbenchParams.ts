import { useMemo } from 'react';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { DRAMA } from './aiFeedMaterial';

/** The drama of the route. */
export type InitialMaterial = {
  name: string;
  /** JSON text. */
  selected_episode?: string;
  /** 0: no drama. */
  task_id: number;
  task_type: number;
  baidu_material: string;
};

/** The route parameters of the workbench. */
export function useWorkbenchParams(defaultDramaType = DRAMA) {
  const { name, selected_episode, task_id, task_type, baidu_material, materialSelectionId } = useRouteParams<
    keyof InitialMaterial | 'materialSelectionId'
  >();
  // Memoized, because the workbench loads the drama of each new object.
  const initialMaterial = useMemo<InitialMaterial>(
    () => ({
      name: name?.trim() ?? '',
      selected_episode,
      task_id: Number(task_id ?? 0),
      task_type: Number(task_type ?? defaultDramaType),
      baidu_material: baidu_material ?? '',
    }),
    [name, selected_episode, task_id, task_type, baidu_material, defaultDramaType],
  );
  return { initialMaterial, materialSelectionId };
}
