/** Addresses that would hand over files or run as a script instead of opening another app. */
const CLOSED_PROTOCOLS = ['javascript:', 'data:', 'blob:', 'file:', 'content:', 'about:', 'view-source:'];

/** Whether a page may have the system open the address. */
export const isOpenToPages = (url: unknown): url is string =>
  typeof url === 'string' && URL.canParse(url) && !CLOSED_PROTOCOLS.includes(new URL(url).protocol);
