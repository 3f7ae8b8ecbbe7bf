import { getConfig } from './config';

/** Addresses of the current environment. */
export type HostConfig = {
  _ENV: string;
  apiHost: string;
  cdnHost: string;
  /** Customer service. */
  chatUrl: string;
  qrCodeUrl: string;
  myTeamUrl: string;
  wallet: string;
  inviteUrl: string;
  highMixUrl: string;
  dramaSearchUrl: string;
  /** Index page of the sibling product's promote links. */
  ovym?: string;
};

/** The agreement pages. */
export type UrlMap = {
  privcy: { android: string; ios: string; harmony: string };
  user: string;
  young: string;
};

/** Asked anew at each call: the environment can be switched while the app runs. */
export async function getHost(): Promise<HostConfig> {
  const lookUp = getConfig().getHost;
  if (!lookUp) throw new Error('native-features: getHost not configured. Call configure({ getHost }) in your app.');
  return lookUp();
}

export function getUrlMap(): UrlMap {
  const { urlMap } = getConfig();
  if (!urlMap) throw new Error('native-features: urlMap not configured. Call configure({ urlMap }) in your app.');
  return urlMap;
}
