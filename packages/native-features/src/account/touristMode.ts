import { create } from 'zustand';

type TouristModeStore = {
  /** Guest mode: guests can use what requires a login. Nothing in the app turns it on. */
  tourist_mode: boolean;
  /** Set by the service. While true, the app hides some entries and does not send some device ids. */
  cloud: boolean;
  setCloud: (cloud: boolean) => void;
};

export const useTouristModeStore = create<TouristModeStore>()((set) => ({
  tourist_mode: false,
  cloud: false,
  setCloud: (cloud) => set({ cloud }),
}));
