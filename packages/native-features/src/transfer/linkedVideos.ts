import { settings } from 'platform/src/settings/settings';
import { isRecord, parseJson } from '../core/utils/records';

/** What the service knows of a video that was imported by its share link. */
export type FeatureData = { platform?: string; decode_key?: string };

const DESKTOP_BROWSER =
  'Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/126.0.0.0 Safari/537.36';

const { bilibili, wechatChannels } = settings.linkedVideos;

const liesOn = (url: string, hosts: readonly string[]) => hosts.some((host) => url.toLowerCase().includes(host));

export const isBilibiliVideoSource = (featureData: FeatureData | undefined, url: string) =>
  featureData?.platform === 'bilibili' || liesOn(url, bilibili.hosts);

/** Some platforms only give a video to their own site. */
export const getVideoRequestHeaders = (featureData: FeatureData | undefined, url: string) =>
  isBilibiliVideoSource(featureData, url) ? { Referer: bilibili.site, 'User-Agent': DESKTOP_BROWSER } : undefined;

export const shouldDownloadBilibiliPreview = (flag: boolean, featureData: FeatureData | undefined, url: string) =>
  flag && isBilibiliVideoSource(featureData, url);

export const isWeChatChannelsPlatform = (platform: unknown) => platform === 'wechat_channels';

export const isWeChatChannelsUrl = (url: string) => liesOn(url, wechatChannels.hosts);

export const shouldDecryptWeChatChannelsVideo = (featureData: FeatureData | undefined, url: string) =>
  Boolean(featureData?.decode_key) && (isWeChatChannelsPlatform(featureData?.platform) || isWeChatChannelsUrl(url));

/** The service sends a record, a list of records, or either as JSON, at times wrapped twice. */
export function parseWeChatChannelsFeatureData(value: unknown): FeatureData {
  const once = typeof value === 'string' ? parseJson(value) : value;
  const plain = typeof once === 'string' ? parseJson(once) : once;
  const first: unknown = Array.isArray(plain) ? plain[0] : plain;
  return isRecord(first) ? first : {};
}
