import { MEDIA_KIND_NAMES, type PickedImage, type PickedMediaAsset } from '../media/mediaKinds';

export type CreativeAttachment = PickedMediaAsset & {
  /** "图片2" is the second picture of the list. */
  displayName: string;
  /** A picture to show instead of the file's own. */
  cover_uri?: string;
};

/** What a text can mention: an attachment, or a picture that is known by its web address. */
export type MentionableFile = PickedImage & Pick<CreativeAttachment, 'file_type' | 'displayName' | 'cover_uri'>;

/** What the description calls an attachment. Names that were not given here may be written "图1" or "图片 1". */
export const getMentionName = ({ displayName }: Pick<MentionableFile, 'displayName'>) =>
  displayName.replace(/^图(?:片\s+|\s*)(\d+)$/, '图片$1');

export const getPreviewAddress = ({ originUri, uri, localUri = '' }: PickedImage) => originUri || uri || localUri;

/** The album gives the same sound another id in each of its lists. */
function getIdentity(file: PickedMediaAsset) {
  const { id, file_type, filename, fileSize, size } = file;
  if (file_type !== 'audio') return `${file_type}:${id}`;
  const bytes = fileSize || size;
  return `audio:${filename && bytes ? `${filename}_${bytes}` : getPreviewAddress(file) || id}`;
}

function numberAttachments(attachments: (PickedMediaAsset | CreativeAttachment)[]): CreativeAttachment[] {
  const counts = { image: 0, video: 0, audio: 0 };
  return attachments.map((attachment) => {
    const kind = attachment.file_type;
    counts[kind] += 1;
    return { ...attachment, displayName: `${MEDIA_KIND_NAMES[kind]}${counts[kind]}` };
  });
}

/** A file that is there already is not added again. */
export function addAttachments(attachments: readonly CreativeAttachment[], files: readonly PickedMediaAsset[]) {
  const byIdentity = new Map<string, PickedMediaAsset>();
  for (const file of [...attachments, ...files]) {
    const identity = getIdentity(file);
    if (!byIdentity.has(identity)) byIdentity.set(identity, file);
  }
  return numberAttachments([...byIdentity.values()]);
}

export const removeAttachment = (attachments: readonly CreativeAttachment[], id: string) =>
  numberAttachments(attachments.filter((attachment) => attachment.id !== id));
