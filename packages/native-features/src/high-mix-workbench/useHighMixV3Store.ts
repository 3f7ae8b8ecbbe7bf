import { create } from 'zustand';
import type { AiFeedMaterialRequest } from '../core/api/creationConfigApi';

type HighMixV3Store = {
  /** Name of the drama that was picked last. */
  searchValue: string;
  /** A new record with every pick, so that the same drama can be picked twice. */
  materialRequest: AiFeedMaterialRequest | null;
  setSearchSelection: (selection: AiFeedMaterialRequest & { name: string }) => void;
  resetSearchSelection: () => void;
};

const NOTHING = { searchValue: '', materialRequest: null };

/** Takes a drama from the search page to the workbench below it. */
export const useHighMixV3Store = create<HighMixV3Store>()((set) => ({
  ...NOTHING,
  setSearchSelection: ({ name, ...materialRequest }) => set({ searchValue: name, materialRequest }),
  resetSearchSelection: () => set(NOTHING),
}));
