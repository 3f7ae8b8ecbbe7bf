import type { ActivityPopupConfig } from 'native-features/src/core/api/systemApi';
import { create } from 'zustand';

type ActivityPopupStore = {
  visible: boolean;
  popupConfig: ActivityPopupConfig | null;
  show: (config: ActivityPopupConfig) => void;
  hide: () => void;
};

export const useActivityPopupStore = create<ActivityPopupStore>()((set) => ({
  visible: false,
  popupConfig: null,
  show: (popupConfig) => set({ visible: true, popupConfig }),
  hide: () => set({ visible: false }),
}));
