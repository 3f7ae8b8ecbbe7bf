import { apiPost } from '../core/api/call';
import { type Infer, optional, record, text } from '../core/utils/schema';

/** Finding a video behind a share link takes the service a while. */
const TIMEOUT_MS = 30_000;

const extractedVideo = record({
  video_link: optional(text),
  platform: optional(text),
  /** Comes with videos that play only after a preparation. */
  decode_key: optional(text),
  cover_image: optional(text),
  /** The platform's page of the video. */
  source_url: optional(text),
});
export type VideoExtractResult = Infer<typeof extractedVideo>;

/** `share_url` is the whole text that the platform puts into the clipboard. */
export const extractVideoApi = async (request: { share_url: string }) =>
  (await apiPost('/api/video/extract', extractedVideo, request, TIMEOUT_MS)).data;
