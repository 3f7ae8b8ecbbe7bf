const PLAIN = /^http:\/\/(?!(localhost|127\.0\.0\.1)(:\d+)?(\/|$))/i;

/** A browser that has the app itself without encryption opens all else so too. Phones have no such place. */
const isPlainPage = () => globalThis.location?.protocol === 'http:';

/**
 * The same address over HTTPS: phones let an app open nothing else on the web. A service on this very machine has none,
 * and needs none.
 */
export const toSecureUrl = (address: string) => (isPlainPage() ? address : address.replace(PLAIN, 'https://'));
