import { useQuery } from '@tanstack/react-query';
import type { FrameOptions } from 'platform/src/videoFrames/videoFrames';
import { getVideoThumbnailAsync } from './getVideoThumbnailAsync';

/** A picture file of one frame of a video; undefined until there is one. Null stands for no video. */
export const useVideoFrame = (video: string | null, options?: FrameOptions) =>
  useQuery({
    queryKey: ['videoFrame', video, options],
    queryFn: () => getVideoThumbnailAsync(video ?? '', options),
    enabled: video !== null,
  }).data?.uri;
