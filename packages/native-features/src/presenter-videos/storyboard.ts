import type { PickedMediaAsset } from '../media/mediaKinds';
import type { MirrorDetail, Storyboard } from './presenterApi';

/** A storyboard that the service makes or has made. */
export type StoryboardTask = Storyboard & { taskId: string };

/** One of which only the number is known. */
export const followStoryboard = (taskId: string): StoryboardTask => ({
  ...{ taskId, status: 'Running', mirror_details: [], global_context_prompt: '' },
});

/** A scene of the video, with what covers the presenter while its words are spoken. */
export type PipSegment = {
  /** From 0. */
  index: number;
  text: string;
  /** Seconds. */
  estimated_duration: number;
  /** A video of the user's album. */
  local_file_data?: PickedMediaAsset;
  /** A video that the service has; none beside a local one. */
  video_url?: string;
};

/** The user's videos by scene. Null: the service's own was taken away. */
export type SegmentVideos = { [scene: string]: PickedMediaAsset | null | undefined };

/** A new storyboard of the same copy may cut it elsewhere. Then a video must not slip under other words. */
export const getSceneKey = ({ index, text }: Pick<PipSegment, 'index' | 'text'>) => `${index} ${text}`;

export const getSegments = (details: readonly MirrorDetail[], videos: SegmentVideos): PipSegment[] =>
  details.map(({ text, duration, custom_video_url }, index) => {
    const video = videos[getSceneKey({ index, text })];
    return {
      ...{ index, text, estimated_duration: duration },
      ...(video && { local_file_data: video }),
      ...(video === undefined && custom_video_url && { video_url: custom_video_url }),
    };
  });
