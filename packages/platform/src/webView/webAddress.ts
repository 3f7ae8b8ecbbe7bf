/** The address as a browser writes it. Null for anything that is not on the web: files, scripts, data. */
export function toWebAddress(address: unknown) {
  if (typeof address !== 'string' || !URL.canParse(address)) return null;
  const { protocol, href } = new URL(address);
  return protocol === 'https:' || protocol === 'http:' ? href : null;
}

/** The host without its port. Empty when the address has none. */
export const hostOf = (address: string) => (URL.canParse(address) ? new URL(address).hostname.toLowerCase() : '');

export const isOnHost = (address: string, hosts: readonly string[]) =>
  hosts.some((host) => host !== '' && host.toLowerCase() === hostOf(address));
