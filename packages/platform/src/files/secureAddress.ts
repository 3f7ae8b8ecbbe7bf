const PLAIN = /^http:\/\/(?!(localhost|127\.0\.0\.1)(:\d+)?(\/|$))/i;

/**
 * The same address over HTTPS: phones let an app open nothing else on the web. A service on this very machine has none,
 * and needs none.
 */
export const secureAddress = (address: string) => address.replace(PLAIN, 'https://');
