export type ThumbnailSource = {
  uri: string;
  /** The album's own address, which an image view opens also for a video. */
  originUri?: string;
  coverUri?: string;
  isVideo?: boolean;
};

/** The storage keeps a picture beside each video, under the same name. */
const toPictureBeside = (video: string) => video.replace(/^([^?#]*)\.[^./?#]*(?=[?#]|$)/, '$1.png');

/** What an image view tries in turn to show a file. The last one is the file itself. */
export function getPictureAddresses({ uri, originUri, coverUri, isVideo = false }: ThumbnailSource) {
  const file = originUri || uri;
  if (!isVideo) return [file];
  if (coverUri) return [coverUri, file];
  return uri.startsWith('https://') ? [toPictureBeside(uri), file] : [file];
}
