import { toDisplayUri } from '../files/displayUri.web';
import { drawFrame } from '../gallery/media.web';
import type { VideoDuration } from './videoDuration.types';

export const videoDuration: VideoDuration = {
  // Ignores `headers`, as browsers can't add them to media requests.
  async read(video) {
    const { duration } = await drawFrame(toDisplayUri(video), 0);
    if (Number.isFinite(duration) && duration > 0) return duration;
    throw new Error('无法读取视频时长');
  },
};
