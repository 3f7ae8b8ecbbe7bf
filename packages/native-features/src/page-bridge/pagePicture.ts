import { files } from 'platform/src/files/files';
import { gallery } from 'platform/src/gallery/gallery';

const HEAD = /^data:image\/[\w.+-]+;base64,/;

/** The Base64 text of a picture that a page sent, with or without the head of a data address. Empty when it is none. */
export const toPicture = (value: unknown) => (typeof value === 'string' ? value.replace(HEAD, '') : '');

/** Puts the picture into the album, by way of a file that does not stay. */
export async function savePicture(picture: string, fileName: string) {
  const path = `${files.cacheDirectory}/${fileName}_${Date.now()}.png`;
  try {
    await files.writeBase64(path, picture);
    await gallery.save(path);
  } finally {
    files.remove(path).catch(() => {});
  }
}
