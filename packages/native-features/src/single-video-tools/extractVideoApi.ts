import { apiPost } from '../core/api/call';

/** Finding a video behind a share link takes the service a while. */
const TIMEOUT_MS = 30_000;

export type VideoExtractResult = {
  video_link?: string;
  platform?: string;
  /** Comes with videos that play only after a preparation. */
  decode_key?: string;
  cover_image?: string;
  /** The platform's page of the video. */
  source_url?: string;
};

/** `share_url` is the whole text that the platform puts into the clipboard. */
export async function extractVideoApi(request: { share_url: string }) {
  const { data } = await apiPost<VideoExtractResult | undefined>('/api/video/extract', request, TIMEOUT_MS);
  return data ?? {};
}
