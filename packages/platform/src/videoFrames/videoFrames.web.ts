import { toDisplayUri } from '../files/displayUri.web';
import { toFileUri } from '../files/localPath';
import { writeFile } from '../files/privateFiles.web';
import { drawFrame } from '../gallery/media.web';
import type { VideoFrames } from './videoFrames.types';

let frameCount = 0;

export const videoFrames: VideoFrames = {
  isAvailable: true,
  // Ignores `headers`, as browsers can't add them to media requests.
  async saveFrame(video, { time = 0, quality } = {}) {
    const { frame } = await drawFrame(toDisplayUri(video), time / 1000, quality);
    frameCount += 1;
    const path = `/cache/VideoThumbnails/${Date.now()}_${frameCount}.jpg`;
    await writeFile(path, frame);
    return toFileUri(path);
  },
};
