import { gallery } from 'platform/src/gallery/gallery';
import { createThumbnail } from 'platform/src/thumbnail/thumbnail';
import { getVideoThumbnailAsync } from '../media/getVideoThumbnailAsync';
import { getPreviewUri, type MentionableFile } from './attachments';

const NOTE_ICON = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 14 14" fill="none" stroke="#fff"><rect width="14" height="14" fill="#2b2b2b" stroke="none"/><path d="M5.5 10V4l5-1v6"/><circle cx="4.2" cy="10" r="1.3"/><circle cx="9.2" cy="9" r="1.3"/></svg>`;
const AUDIO_THUMBNAIL = `data:image/svg+xml,${encodeURIComponent(NOTE_ICON)}`;

/** Pixels, enough for the densest screens. */
const THUMBNAIL_WIDTH = 56;

const withoutFragment = (uri: string) => uri.replace(/#.*/s, '');

async function getFileUri({ id, localUri, uri, originUri = '' }: MentionableFile) {
  const fileUri = withoutFragment(localUri || uri || originUri);
  if (fileUri.startsWith('ph://')) return withoutFragment(await gallery.getLocalUri(id));
  return fileUri.startsWith('/') ? `file://${fileUri}` : fileUri;
}

/** Returns a URI that the editor's document can load. It can't read files of the phone. */
export async function getTokenThumbnail(attachment: MentionableFile) {
  const { file_type, cover_uri, originUri = '' } = attachment;
  if (file_type === 'audio') return AUDIO_THUMBNAIL;
  const cover = cover_uri || originUri;
  if (/^(http|data:)/.test(cover)) return cover;
  try {
    const fileUri = await getFileUri(attachment);
    const isVideo = file_type === 'video';
    if (!isVideo && !fileUri.startsWith('file://')) return cover || getPreviewUri(attachment);
    const imageUri = isVideo ? (await getVideoThumbnailAsync(fileUri, { time: 0, quality: 0.7 })).uri : fileUri;
    return await createThumbnail(imageUri, THUMBNAIL_WIDTH);
  } catch (error) {
    console.warn('Creating the thumbnail of an attachment failed', error);
    return cover || getPreviewUri(attachment);
  }
}
