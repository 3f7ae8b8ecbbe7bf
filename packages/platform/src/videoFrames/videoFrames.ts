import { requireOptionalNativeModule } from 'expo';
import { toDisplayUri } from '../files/displayUri';
import type { VideoFrames } from './videoFrames.types';

export type { FrameOptions } from './videoFrames.types';

export const videoFrames: VideoFrames = {
  isAvailable: requireOptionalNativeModule('ExpoVideoThumbnails') !== null,
  async saveFrame(video, options) {
    // Loaded on use, as the package throws an error when it loads without its native module.
    const { getThumbnailAsync } = await import('expo-video-thumbnails');
    return (await getThumbnailAsync(toDisplayUri(video), options)).uri;
  },
};
