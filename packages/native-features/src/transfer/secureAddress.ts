const LOOPBACK = /^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?(\/|$)/i;

/** The same address over HTTPS. A service on this very machine has none, and needs none. */
export const secureAddress = (address: string) =>
  LOOPBACK.test(address) ? address : `https://${address.replace(/^https?:\/\//i, '')}`;
