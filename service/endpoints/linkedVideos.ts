import type { Api } from '../api.ts';
import { sample } from '../samples.ts';
import { followLink } from '../shareLinks.ts';

/** Finds the video behind a share link. Here every link leads to the same one. */
export function registerLinkedVideos(api: Api) {
  api.post('/api/video/extract', (call) => ({
    source_url: followLink(call.body.share_url),
    video_link: sample(call, 'train.mp4'),
    cover_image: sample(call, 'train.mp4.jpg'),
    platform: 'short_video',
  }));
}
