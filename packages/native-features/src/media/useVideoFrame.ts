import { useQuery } from '@tanstack/react-query';
import type { FrameOptions } from 'platform/src/videoFrames/videoFrames';
import { getVideoThumbnailAsync } from './getVideoThumbnailAsync';

/** The URI of an image file, undefined until it is ready. `video`: a URI, or null to load nothing. */
export const useVideoFrame = (video: string | null, options?: FrameOptions) =>
  useQuery({
    queryKey: ['videoFrame', video, options],
    queryFn: () => getVideoThumbnailAsync(video ?? '', options),
    enabled: video !== null,
  }).data?.uri;
