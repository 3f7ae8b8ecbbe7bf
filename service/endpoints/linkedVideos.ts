import type { Api } from '../api.ts';
import { getOptionalFields } from '../optionalFields.ts';
import { getSampleUrl } from '../samples.ts';
import { readSharedUrl } from '../shareLinks.ts';

/** Returns the same sample video for every share link. Not all links have a cover. */
export function registerLinkedVideos(api: Api) {
  api.post('/api/video/extract', (call) => {
    const url = readSharedUrl(call.body.share_url);
    return {
      video_link: getSampleUrl(call, 'train.mp4'),
      platform: 'short_video',
      ...getOptionalFields(url.length, { source_url: url, cover_image: getSampleUrl(call, 'train.mp4.jpg') }),
    };
  });
}
