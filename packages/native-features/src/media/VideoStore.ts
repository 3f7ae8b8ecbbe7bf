import { useLayoutEffect } from 'react';
import { createStore } from 'zustand';
import { useFormKey } from '../account/useInitialParams';
import { useFormField, useRetriedValue } from '../creation/useFormState';
import { useFileLabels } from '../transfer/fileLabels';

export type StoredVideo = {
  /** Id in the album. */
  id: string;
  uri: string;
  /** URI in the album, which image views can open. */
  originUri?: string;
  /** URI of the file that the tools use, usually a copy. */
  videoUrl?: string;
  /** Seconds. */
  duration: number;
};

type VideoStoreState = {
  videoStoreList: StoredVideo[];
  updateVideoStoreList: (list: readonly StoredVideo[]) => void;
};

/** The picked videos of a tool that combines several videos, in the user's order. */
export const VideoStore = createStore<VideoStoreState>()((set) => ({
  videoStoreList: [],
  updateVideoStoreList: (list) => set({ videoStoreList: [...list] }),
}));

export const getVideoUris = (videos: readonly StoredVideo[]) => videos.map(({ videoUrl, uri }) => videoUrl || uri);

/**
 * Clears `VideoStore` for a new page, or fills it with the videos of a retried task. When the page closes, the videos of
 * the page below are restored.
 */
export function useScopedVideoStore(taskType?: number) {
  const retriedVideos = useRetriedValue<StoredVideo[]>('videos');
  useFormField('videos', () => VideoStore.getState().videoStoreList);
  useFileLabels(() =>
    getVideoUris(VideoStore.getState().videoStoreList).map((uri, index) => ({
      uri,
      label: `第${index + 1}个视频`,
    })),
  );
  const formKey = useFormKey();
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again only for another tool or another user
  useLayoutEffect(() => {
    const { videoStoreList, updateVideoStoreList } = VideoStore.getState();
    updateVideoStoreList((formKey === 0 && retriedVideos) || []);
    return () => updateVideoStoreList(videoStoreList);
  }, [taskType, formKey]);
}
