import { useLayoutEffect } from 'react';
import { create } from 'zustand';
import type { AiFeedMaterialRequest } from '../core/api/creationConfigApi';
import { usePageKey } from '../core/navigation/navigationStack';
import { useFormState } from '../creation/useFormState';

type SearchResult = {
  /** The drama's name. */
  searchValue: string;
  materialRequest: AiFeedMaterialRequest | null;
  /** Timestamp in milliseconds. */
  pickedAt: number;
};

const NO_RESULT: SearchResult = { searchValue: '', materialRequest: null, pickedAt: 0 };

/** `pageKey`: the workbench that the result is for. Undefined: the next one that opens. */
const useResultStore = create<{ result: SearchResult; pageKey?: string }>()(() => ({ result: NO_RESULT }));

/** Call it when the user has selected a drama. `pageKey`: the workbench that has opened the search page. */
export const setSearchResult = (
  pageKey: string | undefined,
  searchValue: string,
  materialRequest: AiFeedMaterialRequest,
) => useResultStore.setState({ pageKey, result: { searchValue, materialRequest, pickedAt: Date.now() } });

/** The drama that the user has selected on the search page for this workbench. */
export function useSearchResult() {
  const ownKey = usePageKey();
  const { result, pageKey = ownKey } = useResultStore();
  const [applied, setApplied] = useFormState('drama', NO_RESULT);
  if (pageKey === ownKey && result.materialRequest && result !== applied) setApplied(result);
  useLayoutEffect(() => useResultStore.setState({ pageKey }), [pageKey]);
  return applied;
}
