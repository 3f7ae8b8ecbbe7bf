import { type CSSProperties, memo } from 'react';
import { StyleSheet } from 'react-native';
import { optimiseImg } from '../core/values/addresses';
import type { RemotePictureProps } from './RemotePicture.types';

const FILL = { position: 'absolute', width: '100%', height: '100%' } as const;

/**
 * The library's picture draws itself anew several times while it loads, which a quickly scrolled list cannot afford.
 */
export const RemotePicture = memo(
  ({ address, width, contentFit = 'cover', style = FILL, onLoad, onError }: RemotePictureProps) =>
    address ? (
      <img
        // A recycled card must not show its former picture.
        key={address}
        src={optimiseImg(address, width)}
        alt=""
        draggable={false}
        decoding="async"
        style={{ ...(StyleSheet.flatten(style) as CSSProperties), objectFit: contentFit }}
        onLoad={
          onLoad &&
          (({ currentTarget: { naturalWidth, naturalHeight } }) =>
            onLoad({ width: naturalWidth, height: naturalHeight }))
        }
        onError={({ currentTarget }) => {
          currentTarget.style.setProperty('visibility', 'hidden');
          onError?.();
        }}
      />
    ) : null,
);
