import { buildInfo } from 'platform/src/device/buildInfo';
import { toPlayableUri } from '../../core/utils/localVideoUri';
import { isWebUrl } from '../../core/utils/urls';

/** Media servers know the app by this name. */
const USER_AGENT = `${buildInfo.applicationId}/${buildInfo.appVersionName} AndroidXMedia3/1.4.0`;

export type VideoHeaders = Readonly<Record<string, string>>;

/** One plain video file, as the player takes it. */
export const createVideoSource = (uri: string, headers?: VideoHeaders) => ({
  uri: toPlayableUri(uri),
  headers: { 'User-Agent': USER_AGENT, ...headers },
  // A file that is on the phone already needs no copy in the cache.
  useCaching: isWebUrl(uri),
  contentType: 'progressive' as const,
});

export type PlainVideoSource = ReturnType<typeof createVideoSource>;

/** The same video past every cache. */
export const createRetrySource = (source: PlainVideoSource, retry: number, now: number): PlainVideoSource => ({
  ...source,
  uri: `${source.uri}${source.uri.includes('?') ? '&' : '?'}_retry=${retry}&_t=${now}`,
  useCaching: false,
});
