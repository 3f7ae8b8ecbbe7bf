import { createRef } from 'react';
import { create } from 'zustand';
import type { SheetHandle } from '../../core/config.types';
import type { HomeV2Section } from '../homeV2Data';

/** The sheet of all tools that lies above the tabs. */
export const jgInnerToolsSheetRef = createRef<SheetHandle>();

type JgInnerToolsStore = {
  /** What the sheet lists. The aggregated home fills it. */
  jgAreaInner: HomeV2Section[];
  setJgAreaInner: (sections: HomeV2Section[]) => void;
  hideVisibleSheet: () => void;
  beforeNavigate?: () => void;
  registerBeforeNavigate: (beforeNavigate?: () => void) => void;
  runBeforeNavigateIfAny: () => void;
};

/** Connects the sheet with the aggregated home, which lies in one of the tabs. */
export const useJgInnerToolsStore = create<JgInnerToolsStore>()((set, get) => ({
  jgAreaInner: [],
  setJgAreaInner: (jgAreaInner) => set({ jgAreaInner }),
  hideVisibleSheet: () => jgInnerToolsSheetRef.current?.hide(),
  registerBeforeNavigate: (beforeNavigate) => set({ beforeNavigate }),
  runBeforeNavigateIfAny: () => get().beforeNavigate?.(),
}));
