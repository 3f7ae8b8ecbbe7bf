import { toPath } from './localPath';
import { toSecureUrl } from './secureUrl';

const PRIVATE_FILE = /^(file:\/\/|content:\/)?\/(cache|documents|album)\//;

/** The path in the browser's private file system. Also accepts the `content:` URIs of the album. */
export const toPrivatePath = (pathOrUri: string) => toPath(pathOrUri.replace(/^content:\//, 'file://'));

/** A service worker serves the app's own files below `/phone-files`; see public/phone-files.js. */
export const toDisplayUri = (pathOrUri: string) =>
  PRIVATE_FILE.test(pathOrUri)
    ? `/phone-files${toPrivatePath(pathOrUri).split('/').map(encodeURIComponent).join('/')}`
    : toSecureUrl(pathOrUri);
