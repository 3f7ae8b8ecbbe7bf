import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { useState } from 'react';
import { toPlayableUri } from '../core/utils/localVideoUri';
import { AlbumVideoThumbnail } from './AlbumVideoThumbnail';
import { getPictureAddresses, type ThumbnailSource } from './pictureAddresses';

type VideoThumbnailImageProps = ThumbnailSource & Pick<PictureProps, 'contentFit' | 'style'>;

/** The picture of a file, whole unless told otherwise. Of a video it shows the cover or one of its frames. */
export const VideoThumbnailImage = (props: VideoThumbnailImageProps) => <FilePicture key={props.uri} {...props} />;

function FilePicture({ contentFit, style, ...file }: VideoThumbnailImageProps) {
  const [failures, setFailures] = useState(0);
  const addresses = getPictureAddresses(file);
  const address = addresses[failures];
  const lastAddress = addresses.at(-1);

  // Not every phone's image view can open a video.
  if (!address && file.isVideo && lastAddress)
    return <AlbumVideoThumbnail uri={lastAddress} contentFit={contentFit} style={style} />;
  return (
    <Picture
      source={address && toPlayableUri(address)}
      contentFit={contentFit}
      onError={() => setFailures(failures + 1)}
      style={style}
    />
  );
}
