import type { Api } from '../api.ts';
import { getSampleUrl } from '../samples.ts';
import { readSharedUrl } from '../shareLinks.ts';

/** Returns the same sample video for every share link. */
export function registerLinkedVideos(api: Api) {
  api.post('/api/video/extract', (call) => ({
    source_url: readSharedUrl(call.body.share_url),
    video_link: getSampleUrl(call, 'train.mp4'),
    cover_image: getSampleUrl(call, 'train.mp4.jpg'),
    platform: 'short_video',
  }));
}
