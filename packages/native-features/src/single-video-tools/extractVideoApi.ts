import { apiPost } from '../core/api/call';
import { maybe, type Read, record, text } from '../core/values/read';

/** Finding a video behind a share link takes the service a while. */
const TIMEOUT_MS = 30_000;

const extractedVideo = record({
  video_link: maybe(text),
  platform: maybe(text),
  /** Comes with videos that play only after a preparation. */
  decode_key: maybe(text),
  cover_image: maybe(text),
  /** The platform's page of the video. */
  source_url: maybe(text),
});
export type VideoExtractResult = Read<typeof extractedVideo>;

/** `share_url` is the whole text that the platform puts into the clipboard. */
export const extractVideoApi = async (request: { share_url: string }) =>
  (await apiPost('/api/video/extract', extractedVideo, request, TIMEOUT_MS)).data;
