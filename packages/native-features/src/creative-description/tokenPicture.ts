import { gallery } from 'platform/src/gallery/gallery';
import { createThumbnail } from 'platform/src/thumbnail/thumbnail';
import { getVideoThumbnailAsync } from '../media/getVideoThumbnailAsync';
import { getPreviewAddress, type MentionableFile } from './attachments';

const NOTE = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 14 14" fill="none" stroke="#fff"><rect width="14" height="14" fill="#2b2b2b" stroke="none"/><path d="M5.5 10V4l5-1v6"/><circle cx="4.2" cy="10" r="1.3"/><circle cx="9.2" cy="9" r="1.3"/></svg>`;
const SOUND_PICTURE = `data:image/svg+xml,${encodeURIComponent(NOTE)}`;

/** Pixels, for the densest screens. */
const PICTURE_WIDTH = 56;

const withoutFragment = (address: string) => address.replace(/#.*/s, '');

async function findFile({ id, localUri, uri, originUri = '' }: MentionableFile) {
  const address = withoutFragment(localUri || uri || originUri);
  if (address.startsWith('ph://')) return withoutFragment(await gallery.localUri(id));
  return address.startsWith('/') ? `file://${address}` : address;
}

/** An address under which the editor's document can show the attachment: it reaches no files of the phone. */
export async function getTokenPicture(attachment: MentionableFile) {
  const { file_type, cover_uri, originUri = '' } = attachment;
  if (file_type === 'audio') return SOUND_PICTURE;
  const cover = cover_uri || originUri;
  if (/^(http|data:)/.test(cover)) return cover;
  try {
    const file = await findFile(attachment);
    const isVideo = file_type === 'video';
    if (!isVideo && !file.startsWith('file://')) return cover || getPreviewAddress(attachment);
    const picture = isVideo ? (await getVideoThumbnailAsync(file, { time: 0, quality: 0.7 })).uri : file;
    return await createThumbnail(picture, PICTURE_WIDTH);
  } catch (error) {
    console.warn('The attachment has no picture', error);
    return cover || getPreviewAddress(attachment);
  }
}
