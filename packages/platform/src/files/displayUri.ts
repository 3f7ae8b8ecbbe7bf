import { toFileUri } from './localPath';
import { toSecureUrl } from './secureUrl';

/** The address under which a picture, a player or a font opens a file, of the phone or of the web. */
export const toDisplayUri = (address: string) => (address.startsWith('/') ? toFileUri(address) : toSecureUrl(address));
