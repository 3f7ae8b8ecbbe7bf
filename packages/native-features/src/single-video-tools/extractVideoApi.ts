import { apiPost } from '../core/api/call';
import { type Infer, optional, record, text } from '../core/utils/schema';

/** The service needs some time to find the video of a share link. */
const TIMEOUT_MS = 30_000;

const extractedVideo = record({
  video_link: optional(text),
  platform: optional(text),
  /** Only for videos that may be encrypted. */
  decode_key: optional(text),
  cover_image: optional(text),
  /** The video's page on the platform. */
  source_url: optional(text),
});
export type VideoExtractResult = Infer<typeof extractedVideo>;

/** `share_url`: the whole shared text, which contains the link. */
export const extractVideoApi = async (request: { share_url: string }) =>
  (await apiPost('/api/video/extract', extractedVideo, request, TIMEOUT_MS)).data;
