import { type Api, Refusal } from '../api.ts';
import { sample } from '../samples.ts';

/** Finds the video behind a share link. Here every link leads to the same one. */
export function registerLinkedVideos(api: Api) {
  api.post('/api/video/extract', (call) => {
    const [source_url] = /https?:\/\/\S+/i.exec(String(call.body.share_url)) ?? [];
    if (!source_url) throw new Refusal('链接无效，请检查后重试');
    return {
      video_link: sample(call, 'train.mp4'),
      cover_image: sample(call, 'train.mp4.jpg'),
      platform: 'short_video',
      source_url,
    };
  });
}
