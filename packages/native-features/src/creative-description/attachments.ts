import { MEDIA_KIND_NAMES, type PickedImage, type PickedMediaAsset } from '../media/mediaKinds';

export type CreativeAttachment = PickedMediaAsset & {
  /** "图片2" for the second image. */
  displayName: string;
  /** Shown instead of the file's own thumbnail. */
  cover_uri?: string;
};

/** A file that a text can mention: an attachment, or an image with a URL. */
export type MentionableFile = PickedImage & Pick<CreativeAttachment, 'file_type' | 'displayName' | 'cover_uri'>;

/** The name in the text. Normalizes "图1" and "图片 1" to "图片1". */
export const getMentionName = ({ displayName }: Pick<MentionableFile, 'displayName'>) =>
  displayName.replace(/^图(?:片\s+|\s*)(\d+)$/, '图片$1');

export const getPreviewUri = ({ originUri, uri, localUri = '' }: PickedImage) => originUri || uri || localUri;

/** Compares audio files by name and size, as their ids differ between the lists of the album. */
function getDuplicateKey(file: PickedMediaAsset) {
  const { id, file_type, filename, fileSize, size } = file;
  if (file_type !== 'audio') return `${file_type}:${id}`;
  const bytes = fileSize || size;
  return `audio:${filename && bytes ? `${filename}_${bytes}` : getPreviewUri(file) || id}`;
}

function numberAttachments(attachments: (PickedMediaAsset | CreativeAttachment)[]): CreativeAttachment[] {
  const counts = { image: 0, video: 0, audio: 0 };
  return attachments.map((attachment) => {
    const kind = attachment.file_type;
    counts[kind] += 1;
    return { ...attachment, displayName: `${MEDIA_KIND_NAMES[kind]}${counts[kind]}` };
  });
}

/** Skips files that are already attached. */
export function addAttachments(attachments: readonly CreativeAttachment[], files: readonly PickedMediaAsset[]) {
  const filesByKey = new Map<string, PickedMediaAsset>();
  for (const file of [...attachments, ...files]) {
    const key = getDuplicateKey(file);
    if (!filesByKey.has(key)) filesByKey.set(key, file);
  }
  return numberAttachments([...filesByKey.values()]);
}

export const removeAttachment = (attachments: readonly CreativeAttachment[], id: string) =>
  numberAttachments(attachments.filter((attachment) => attachment.id !== id));
