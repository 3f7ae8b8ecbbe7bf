import { useLayoutEffect } from 'react';
import { create } from 'zustand';
import type { AiFeedMaterialRequest } from '../core/api/creationConfigApi';
import { useOwnPage } from '../core/navigation/navigationStack';
import { useFormState } from '../creation/useFormState';

type SearchPick = {
  /** The drama's name. */
  searchValue: string;
  materialRequest: AiFeedMaterialRequest | null;
  /** When, in milliseconds. */
  pickedAt: number;
};

const NOTHING: SearchPick = { searchValue: '', materialRequest: null, pickedAt: 0 };

/** What was picked last, with the page of its workbench. Without one, the next workbench that opens takes it. */
const usePickStore = create<{ pick: SearchPick; page?: string }>()(() => ({ pick: NOTHING }));

/** Answers a workbench that has opened the search page. */
export const setSearchResult = (
  page: string | undefined,
  searchValue: string,
  materialRequest: AiFeedMaterialRequest,
) => usePickStore.setState({ page, pick: { searchValue, materialRequest, pickedAt: Date.now() } });

/** What was picked on the search page for this workbench. */
export function useSearchResult() {
  const own = useOwnPage();
  const { pick, page = own } = usePickStore();
  const [taken, take] = useFormState('drama', NOTHING);
  if (page === own && pick.materialRequest && pick !== taken) take(pick);
  useLayoutEffect(() => usePickStore.setState({ page }), [page]);
  return taken;
}
