import { type FrameOptions, videoFrames } from 'platform/src/videoFrames/videoFrames';
import { Platform } from 'react-native';

/** Returns the URI of an image file. */
export async function getVideoThumbnailAsync(uri: string, options?: FrameOptions) {
  if (!videoFrames.isAvailable) throw new Error(`当前平台未提供视频缩略图原生模块: ${Platform.OS}`);
  return { uri: await videoFrames.saveFrame(uri, options) };
}
