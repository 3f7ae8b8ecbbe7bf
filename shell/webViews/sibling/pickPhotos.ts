import { isRecord } from 'native-features/src/core/utils/records';
import { oneOf, read } from 'native-features/src/core/utils/schema';
import { systemPicker } from 'native-features/src/media/systemPicker';
import { files } from 'platform/src/files/files';

const MOST_PHOTOS = 9;
const QUALITY = 0.8;
const KINDS = { photo: 'image', video: 'video', mixed: 'any' } as const;

/** Lets the user choose, and gives photos with their content: a page cannot read files. A video would be too much. */
export async function pickPhotos(options: unknown) {
  const { selectionLimit, quality, includeBase64, mediaType } = isRecord(options) ? options : {};
  const picked = await systemPicker.pick({
    kind: KINDS[read(oneOf('photo', 'video', 'mixed'), mediaType) ?? 'photo'],
    limit: Number.isInteger(selectionLimit) && Number(selectionLimit) > 0 ? Number(selectionLimit) : MOST_PHOTOS,
    quality: typeof quality === 'number' && quality >= 0 && quality <= 1 ? quality : QUALITY,
  });
  if (includeBase64 === false) return picked;
  return Promise.all(
    picked.map(async (file) =>
      file.type === 'video' ? file : { ...file, base64: `data:image/jpeg;base64,${await files.readBase64(file.uri)}` },
    ),
  );
}
