import type { PickedMediaAsset } from '../media/mediaKinds';
import type { MirrorDetail, Storyboard } from './presenterApi';

export type StoryboardTask = Storyboard & { taskId: string };

/** A storyboard whose status has not been loaded yet. */
export const createPendingStoryboard = (taskId: string): StoryboardTask => ({
  taskId,
  status: 'Running',
  mirror_details: [],
  global_context_prompt: '',
});

/** A part of the text, and the video that covers the digital human while it is spoken. */
export type PipSegment = {
  /** Counted from 0. */
  index: number;
  text: string;
  /** Seconds. */
  estimated_duration: number;
  /** The user's own video. */
  local_file_data?: PickedMediaAsset;
  /** The service's video. Undefined if the user has replaced or removed it. */
  video_url?: string;
};

/** The user's videos by segment key. Null: the user has removed the video of the segment. */
export type SegmentVideos = { [segmentKey: string]: PickedMediaAsset | null | undefined };

/** Contains the text, as another storyboard may split it differently. */
export const getSegmentKey = ({ index, text }: Pick<PipSegment, 'index' | 'text'>) => `${index} ${text}`;

export const getSegments = (details: readonly MirrorDetail[], videos: SegmentVideos): PipSegment[] =>
  details.map(({ text, duration, custom_video_url }, index) => {
    const video = videos[getSegmentKey({ index, text })];
    return {
      index,
      text,
      estimated_duration: duration,
      ...(video && { local_file_data: video }),
      ...(video === undefined && custom_video_url && { video_url: custom_video_url }),
    };
  });
