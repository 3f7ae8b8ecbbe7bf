const INSECURE = /^http:\/\/(?!(localhost|127\.0\.0\.1)(:\d+)?(\/|$))/i;

/** True if a browser has loaded the app itself over HTTP. On phones there is no `location`. */
const isInsecurePage = () => globalThis.location?.protocol === 'http:';

/** Replaces HTTP by HTTPS, as phones block HTTP. URLs of services on the same machine stay unchanged. */
export const toSecureUrl = (uri: string) => (isInsecurePage() ? uri : uri.replace(INSECURE, 'https://'));
