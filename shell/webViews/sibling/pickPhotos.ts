import { isRecord } from 'native-features/src/core/records';
import { files } from 'platform/src/files/files';
import { systemPicker } from 'platform/src/systemPicker/systemPicker';

const MOST_PHOTOS = 9;
const QUALITY = 0.8;

/** Lets the user choose photos, and gives them with their content: a page cannot read files. */
export async function pickPhotos(options: unknown) {
  const { selectionLimit, quality, includeBase64 } = isRecord(options) ? options : {};
  const photos = await systemPicker.pick({
    kind: 'image',
    limit: Number.isInteger(selectionLimit) && Number(selectionLimit) > 0 ? Number(selectionLimit) : MOST_PHOTOS,
    quality: typeof quality === 'number' && quality >= 0 && quality <= 1 ? quality : QUALITY,
  });
  if (includeBase64 === false) return photos;
  return Promise.all(
    photos.map(async (photo) => ({
      ...photo,
      base64: `data:image/jpeg;base64,${await files.readBase64(photo.uri)}`,
    })),
  );
}
