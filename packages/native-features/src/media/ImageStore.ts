import { createStore } from 'zustand';
import { moveEntry } from '../components/dragGrid/gridPlaces';
import type { PickedImage } from './mediaKinds';

type ImageStoreState = {
  imageStoreList: PickedImage[];
  addImageStoreList: (list: readonly PickedImage[]) => void;
  removeImageStoreList: (id: string) => void;
  getImageStoreList: () => PickedImage[];
  updateImageStoreList: (list: readonly PickedImage[]) => void;
  reorderImageStoreList: (from: number, to: number) => void;
};

/** The images that were picked for the image-text tool, in the user's order. The page that uses them empties it. */
export const ImageStore = createStore<ImageStoreState>()((set, get) => ({
  imageStoreList: [],
  addImageStoreList: (list) => set(({ imageStoreList }) => ({ imageStoreList: [...imageStoreList, ...list] })),
  removeImageStoreList: (id) =>
    set(({ imageStoreList }) => ({ imageStoreList: imageStoreList.filter((image) => image.id !== id) })),
  getImageStoreList: () => get().imageStoreList,
  updateImageStoreList: (list) => set({ imageStoreList: [...list] }),
  reorderImageStoreList: (from, to) =>
    set(({ imageStoreList }) => ({ imageStoreList: moveEntry(imageStoreList, from, to) })),
}));
