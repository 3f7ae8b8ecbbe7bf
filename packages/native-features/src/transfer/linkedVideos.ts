import { settings } from 'platform/src/settings/settings';
import { isRecord, parseJson } from '../core/utils/records';

/** The service's data about a video that was imported by its share link. */
export type FeatureData = { platform?: string; decode_key?: string };

const DESKTOP_USER_AGENT =
  'Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/126.0.0.0 Safari/537.36';

const { bilibili, wechatChannels } = settings.linkedVideos;

const containsHost = (url: string, hosts: readonly string[]) => hosts.some((host) => url.toLowerCase().includes(host));

export const isBilibiliVideoSource = (featureData: FeatureData | undefined, url: string) =>
  featureData?.platform === 'bilibili' || containsHost(url, bilibili.hosts);

/** Bilibili only serves videos to requests that seem to come from its own site. */
export const getVideoRequestHeaders = (featureData: FeatureData | undefined, url: string) =>
  isBilibiliVideoSource(featureData, url) ? { Referer: bilibili.site, 'User-Agent': DESKTOP_USER_AGENT } : undefined;

export const shouldDownloadBilibiliPreview = (flag: boolean, featureData: FeatureData | undefined, url: string) =>
  flag && isBilibiliVideoSource(featureData, url);

export const isWeChatChannelsPlatform = (platform: unknown) => platform === 'wechat_channels';

export const isWeChatChannelsUrl = (url: string) => containsHost(url, wechatChannels.hosts);

export const shouldDecryptWeChatChannelsVideo = (featureData: FeatureData | undefined, url: string) =>
  Boolean(featureData?.decode_key) && (isWeChatChannelsPlatform(featureData?.platform) || isWeChatChannelsUrl(url));

/** The service sends a record or a list of records, as data, as JSON text, or as JSON text that was encoded twice. */
export function parseWeChatChannelsFeatureData(value: unknown): FeatureData {
  const decoded = typeof value === 'string' ? parseJson(value) : value;
  const data = typeof decoded === 'string' ? parseJson(decoded) : decoded;
  const first: unknown = Array.isArray(data) ? data[0] : data;
  return isRecord(first) ? first : {};
}
