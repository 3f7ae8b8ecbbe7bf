export type ThumbnailSource = {
  uri: string;
  /** URI in the album. Image views can open it, also for a video. */
  originUri?: string;
  coverUri?: string;
  isVideo?: boolean;
};

/** The storage has an image for each video, with the same name and the extension `.png`. */
const toCoverUrl = (videoUrl: string) => videoUrl.replace(/^([^?#]*)\.[^./?#]*(?=[?#]|$)/, '$1.png');

/** The URIs that an image view tries one after another. The last one is the file itself. */
export function getThumbnailUris({ uri, originUri, coverUri, isVideo = false }: ThumbnailSource) {
  const file = originUri || uri;
  if (!isVideo) return [file];
  if (coverUri) return [coverUri, file];
  return uri.startsWith('https://') ? [toCoverUrl(uri), file] : [file];
}
