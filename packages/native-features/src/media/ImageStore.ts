import { createStore } from 'zustand';
import { moveEntry } from '../components/dragGrid/gridLayout';
import type { PickedImage } from './mediaKinds';

type ImageStoreState = {
  imageStoreList: PickedImage[];
  addImageStoreList: (list: readonly PickedImage[]) => void;
  removeImageStoreList: (id: string) => void;
  getImageStoreList: () => PickedImage[];
  updateImageStoreList: (list: readonly PickedImage[]) => void;
  reorderImageStoreList: (from: number, to: number) => void;
};

/** The picked images of the image-text tool, in the user's order. The tool's page clears the list. */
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
