import { createStore } from 'zustand';

export type PickedAsset = {
  uri: string;
  type: 'image' | 'video';
  width: number;
  height: number;
  fileSize: number;
  duration?: number;
  fileName: string;
};
export type ImagePickerResult = { canceled: true } | { canceled: false; assets: PickedAsset[] };
export type PickedMediaTypes = 'images' | 'videos' | 'all';

type ImagePickerState = {
  resolveCallback: ((result: ImagePickerResult) => void) | null;
  rejectCallback: ((error: unknown) => void) | null;
  maxCount: number;
  mediaTypes: PickedMediaTypes;
  /** Cancels the previous request if it is still pending. */
  request: (maxCount: number, mediaTypes: PickedMediaTypes) => Promise<ImagePickerResult>;
  resolve: (result: ImagePickerResult) => void;
  reject: (error: unknown) => void;
  clear: () => void;
};

/** Passes the request of a web page to the picker page, and the result back. */
export const ImagePickerStore = createStore<ImagePickerState>()((set, get) => ({
  resolveCallback: null,
  rejectCallback: null,
  maxCount: 9,
  mediaTypes: 'all',
  request(maxCount, mediaTypes) {
    get().resolve({ canceled: true });
    return new Promise((resolveCallback, rejectCallback) => {
      set({ resolveCallback, rejectCallback, maxCount, mediaTypes });
    });
  },
  resolve(result) {
    get().resolveCallback?.(result);
    get().clear();
  },
  reject(error) {
    get().rejectCallback?.(error);
    get().clear();
  },
  clear: () => set({ resolveCallback: null, rejectCallback: null }),
}));
