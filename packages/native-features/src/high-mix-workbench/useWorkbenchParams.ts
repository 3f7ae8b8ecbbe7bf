import { useMemo } from 'react';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { DRAMA } from './aiFeedMaterial';

/** A drama that the route brings. */
export type InitialMaterial = {
  name: string;
  /** JSON text. */
  selected_episode?: string;
  /** 0: none. */
  task_id: number;
  task_type: number;
  baidu_material: string;
};

/** The workbench's part of an address. */
export function useWorkbenchParams(defaultDramaType = DRAMA) {
  const { name, selected_episode, task_id, task_type, baidu_material, materialSelectionId } = useRouteParams<
    keyof InitialMaterial | 'materialSelectionId'
  >();
  // One record for each drama that comes: a new one is loaded.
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
