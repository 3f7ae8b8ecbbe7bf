import { create } from 'zustand';
import type { OwnItem } from './useOwnItems';

type PickedItems = {
  voice?: OwnItem & { url: string };
  digitalHuman?: OwnItem & { avatar?: string; image_url?: string };
};

/** What was picked on the lists of own things, until the page that asked for it takes it. */
export const usePickedItems = create<PickedItems>()(() => ({}));
