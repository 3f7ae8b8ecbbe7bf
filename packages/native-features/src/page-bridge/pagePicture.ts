import { files } from 'platform/src/files/files';
import { saveToAlbum } from '../transfer/albumFiles';

const HEAD = /^data:image\/[\w.+-]+;base64,/;

/** The Base64 text of a picture that a page sent, with or without the head of a data address. Empty when it is none. */
export const toPicture = (value: unknown) => (typeof value === 'string' ? value.replace(HEAD, '') : '');

export const savePicture = (picture: string, fileName: string) =>
  saveToAlbum(`${fileName}_${Date.now()}.png`, (path) => files.writeBase64(path, picture));
