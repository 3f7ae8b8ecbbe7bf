import { toFileAddress } from './localPath';

/** The address under which a picture, a player or a font opens a local file. Any other address stays as it is. */
export const viewAddress = (address: string) => (address.startsWith('/') ? toFileAddress(address) : address);
