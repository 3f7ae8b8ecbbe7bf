import { create } from 'zustand';
import type { OwnItem } from './useOwnItems';

type PickedItems = {
  voice?: OwnItem & { url: string };
  digitalHuman?: OwnItem & { avatar?: string; image_url?: string };
};

/** The items that the user has picked for another page, until that page applies them. */
export const usePickedItems = create<PickedItems>()(() => ({}));
