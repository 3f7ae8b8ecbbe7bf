import type { Href } from 'expo-router';

/** Addresses that would hand over files or run as a script instead of opening another app. */
const CLOSED_PROTOCOLS = ['javascript:', 'data:', 'blob:', 'file:', 'content:', 'about:', 'view-source:'];

/** Whether a page may have the system open the address. */
export const isOpenToPages = (url: unknown): url is string =>
  typeof url === 'string' && URL.canParse(url) && !CLOSED_PROTOCOLS.includes(new URL(url).protocol);

const APP = 'https://app.invalid';

export type AppPath = Extract<Href, string>;

/** Whether the address is one of the app's own pages. The router hands any other to the system. */
export const isAppPath = (path: unknown): path is AppPath =>
  typeof path === 'string' && path !== '' && URL.canParse(path, APP) && new URL(path, APP).origin === APP;
