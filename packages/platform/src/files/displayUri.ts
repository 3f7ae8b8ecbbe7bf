import { toFileUri } from './localPath';
import { toSecureUrl } from './secureUrl';

/** The URI by which an image, a player or a font opens a local or remote file. */
export const toDisplayUri = (pathOrUri: string) =>
  pathOrUri.startsWith('/') ? toFileUri(pathOrUri) : toSecureUrl(pathOrUri);
