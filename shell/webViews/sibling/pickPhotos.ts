import { isRecord } from 'native-features/src/core/utils/records';
import { oneOf, read } from 'native-features/src/core/utils/schema';
import { systemPicker } from 'native-features/src/media/systemPicker';
import { files } from 'platform/src/files/files';

const DEFAULT_LIMIT = 9;
const DEFAULT_QUALITY = 0.8;
const KINDS = { photo: 'image', video: 'video', mixed: 'any' } as const;

/** Returns photos with their content, as a page can't read files. The content of a video would be too large. */
export async function pickPhotos(options: unknown) {
  const { selectionLimit, quality, includeBase64, mediaType } = isRecord(options) ? options : {};
  const picked = await systemPicker.pick({
    kind: KINDS[read(oneOf('photo', 'video', 'mixed'), mediaType) ?? 'photo'],
    limit: Number.isInteger(selectionLimit) && Number(selectionLimit) > 0 ? Number(selectionLimit) : DEFAULT_LIMIT,
    quality: typeof quality === 'number' && quality >= 0 && quality <= 1 ? quality : DEFAULT_QUALITY,
  });
  if (includeBase64 === false) return picked;
  return Promise.all(
    picked.map(async (file) =>
      file.type === 'video' ? file : { ...file, base64: `data:image/jpeg;base64,${await files.readBase64(file.uri)}` },
    ),
  );
}
