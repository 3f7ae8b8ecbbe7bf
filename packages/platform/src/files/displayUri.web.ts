import { toPath } from './localPath';
import { toSecureUrl } from './secureUrl';

const PRIVATE = /^(file:\/\/|content:\/)?\/(cache|documents|album)\//;

/** Where a file lies in the browser's private file system. The album's own addresses count as files too. */
export const privatePath = (address: string) => toPath(address.replace(/^content:\//, 'file://'));

/** The app's files have web addresses of their own; see public/phone-files.js. */
export const toDisplayUri = (address: string) =>
  PRIVATE.test(address)
    ? `/phone-files${privatePath(address).split('/').map(encodeURIComponent).join('/')}`
    : toSecureUrl(address);
