import { buildInfo } from 'platform/src/device/buildInfo';
import { toPlayableUri } from '../../core/utils/localVideoUri';
import { isWebUrl } from '../../core/utils/urls';

/** Identifies the app to media servers. */
const USER_AGENT = `${buildInfo.applicationId}/${buildInfo.appVersionName} AndroidXMedia3/1.4.0`;

export type VideoHeaders = Readonly<Record<string, string>>;

/** The player's source for a single video file. */
export const createVideoSource = (uri: string, headers?: VideoHeaders) => ({
  uri: toPlayableUri(uri),
  headers: { 'User-Agent': USER_AGENT, ...headers },
  // Local files need no cache.
  useCaching: isWebUrl(uri),
  contentType: 'progressive' as const,
});

/**
 * Android buffers videos in the app's memory. By default it buffers 50 seconds, which for a 4K video is more than an app
 * may use. Local files need no reserve for a slow network.
 */
export const getBufferOptions = (uri: string) => ({
  preferredForwardBufferDuration: isWebUrl(uri) ? 10 : 3,
  prioritizeTimeOverSizeThreshold: true,
});

export type PlainVideoSource = ReturnType<typeof createVideoSource>;

/** Changes the URL, so that no cache can respond. */
export const createRetrySource = (source: PlainVideoSource, retry: number, now: number): PlainVideoSource => ({
  ...source,
  uri: `${source.uri}${source.uri.includes('?') ? '&' : '?'}_retry=${retry}&_t=${now}`,
  useCaching: false,
});
