import type { FrameOptions } from 'platform/src/videoFrames/videoFrames';
import { useLoaded } from '../core/useLoaded';
import { getVideoThumbnailAsync } from './getVideoThumbnailAsync';

/** A picture file of one frame of a video; undefined until there is one. Null stands for no video. */
export const useVideoFrame = (video: string | null, options?: FrameOptions) =>
  useLoaded('a frame of a video', video, (uri) => getVideoThumbnailAsync(uri, options)).value?.uri;
