import { type CSSProperties, memo } from 'react';
import { StyleSheet } from 'react-native';
import type { AppPictureProps } from './AppPicture.types';

/** A library's picture draws itself anew six times until it shows. */
export const AppPicture = memo(({ source, contentFit = 'contain', style }: AppPictureProps) => (
  <img
    src={String(source)}
    alt=""
    draggable={false}
    // Like every view, it lies above what was drawn before it.
    style={{ position: 'relative', ...(StyleSheet.flatten(style) as CSSProperties), objectFit: contentFit }}
  />
));
