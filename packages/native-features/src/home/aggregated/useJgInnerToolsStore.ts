import { createRef } from 'react';
import { create } from 'zustand';
import type { SheetHandle } from '../../core/config.types';
import type { HomeV2Section } from '../homeV2Data';

/** The sheet of all tools in the tab layout. */
export const jgInnerToolsSheetRef = createRef<SheetHandle>();

type JgInnerToolsStore = {
  /** The content of the sheet, set by the aggregated home. */
  jgAreaInner: HomeV2Section[];
  setJgAreaInner: (sections: HomeV2Section[]) => void;
  hideVisibleSheet: () => void;
  beforeNavigate?: () => void;
  registerBeforeNavigate: (beforeNavigate?: () => void) => void;
  runBeforeNavigateIfAny: () => void;
};

/** Connects the sheet with the aggregated home, which is inside one of the tabs. */
export const useJgInnerToolsStore = create<JgInnerToolsStore>()((set, get) => ({
  jgAreaInner: [],
  setJgAreaInner: (jgAreaInner) => set({ jgAreaInner }),
  hideVisibleSheet: () => jgInnerToolsSheetRef.current?.hide(),
  registerBeforeNavigate: (beforeNavigate) => set({ beforeNavigate }),
  runBeforeNavigateIfAny: () => get().beforeNavigate?.(),
}));
