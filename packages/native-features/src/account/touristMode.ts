import { create } from 'zustand';

type TouristModeStore = {
  /** Guest mode: the login gates let the user pass. Nothing in the app turns it on. */
  tourist_mode: boolean;
  /** The service's control flag: some device ids stay unsent and some entries hidden while it is on. */
  cloud: boolean;
  setCloud: (cloud: boolean) => void;
};

export const useTouristModeStore = create<TouristModeStore>()((set) => ({
  tourist_mode: false,
  cloud: false,
  setCloud: (cloud) => set({ cloud }),
}));
