import { getConfig } from '../config';
import type { HostConfig, UrlMap } from '../config.types';

/** Not cached, as the environment can be switched while the app runs. */
export async function getHost(): Promise<HostConfig> {
  const loadHost = getConfig().getHost;
  if (!loadHost) throw new Error('native-features: getHost not configured. Call configure({ getHost }) in your app.');
  return loadHost();
}

export function getUrlMap(): UrlMap {
  const { urlMap } = getConfig();
  if (!urlMap) throw new Error('native-features: urlMap not configured. Call configure({ urlMap }) in your app.');
  return urlMap;
}
