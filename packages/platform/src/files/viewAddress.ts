import { toFileAddress } from './localPath';
import { secureAddress } from './secureAddress';

/** The address under which a picture, a player or a font opens a file, of the phone or of the web. */
export const viewAddress = (address: string) =>
  address.startsWith('/') ? toFileAddress(address) : secureAddress(address);
