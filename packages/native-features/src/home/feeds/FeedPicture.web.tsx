import { memo } from 'react';
import { optimiseImg } from '../../core/addresses';
import type { FeedPictureProps } from './FeedPicture.types';

const FILL = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' } as const;

/** The library's picture draws itself anew several times while it loads, which a quickly scrolled list cannot afford. */
export const FeedPicture = memo(({ address, width }: FeedPictureProps) =>
  address ? (
    <img
      // A recycled card must not show its former picture.
      key={address}
      src={optimiseImg(address, width)}
      alt=""
      draggable={false}
      decoding="async"
      style={FILL}
      onError={({ currentTarget }) => currentTarget.style.setProperty('display', 'none')}
    />
  ) : null,
);
