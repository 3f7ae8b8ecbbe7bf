import { files } from 'platform/src/files/files';
import { saveToAlbum } from '../transfer/albumFiles';

const DATA_URI_PREFIX = /^data:image\/[\w.+-]+;base64,/;

/** The Base64 text of an image from a web page, which may send a data URI. Empty if the value is not a text. */
export const toBase64Image = (value: unknown) => (typeof value === 'string' ? value.replace(DATA_URI_PREFIX, '') : '');

export const saveBase64Image = (image: string, fileName: string) =>
  saveToAlbum(`${fileName}_${Date.now()}.png`, (path) => files.writeBase64(path, image));
