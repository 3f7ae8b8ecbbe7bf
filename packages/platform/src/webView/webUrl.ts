/** Returns the normalized URL, or null for anything but `http(s)://` URLs. */
export function toWebUrl(url: unknown) {
  if (typeof url !== 'string' || !URL.canParse(url)) return null;
  const { protocol, href } = new URL(url);
  return protocol === 'https:' || protocol === 'http:' ? href : null;
}

/** The host without the port. Empty if the URL has none. */
export const getHostname = (url: string) => (URL.canParse(url) ? new URL(url).hostname.toLowerCase() : '');

export const isOnHost = (url: string, hosts: readonly string[]) =>
  hosts.some((host) => host !== '' && host.toLowerCase() === getHostname(url));
