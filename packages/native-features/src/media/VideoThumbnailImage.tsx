import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { useState } from 'react';
import { toPlayableUri } from '../core/utils/localVideoUri';
import { AlbumVideoThumbnail } from './AlbumVideoThumbnail';
import { getThumbnailUris, type ThumbnailSource } from './thumbnailUris';

type VideoThumbnailImageProps = ThumbnailSource & Pick<PictureProps, 'contentFit' | 'style'>;

/** Shows an image, or the cover or a frame of a video. */
export const VideoThumbnailImage = (props: VideoThumbnailImageProps) => <ThumbnailImage key={props.uri} {...props} />;

function ThumbnailImage({ contentFit, style, ...file }: VideoThumbnailImageProps) {
  const [failedCount, setFailedCount] = useState(0);
  const uris = getThumbnailUris(file);
  const uri = uris[failedCount];
  const lastUri = uris.at(-1);

  // Some phones can't open a video in an image view.
  if (!uri && file.isVideo && lastUri)
    return <AlbumVideoThumbnail uri={lastUri} contentFit={contentFit} style={style} />;
  return (
    <Picture
      source={uri && toPlayableUri(uri)}
      contentFit={contentFit}
      onError={() => setFailedCount(failedCount + 1)}
      style={style}
    />
  );
}
