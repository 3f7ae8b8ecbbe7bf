import { removeSignature } from 'platform/src/files/signedUrl';
import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { useReducer } from 'react';
import { useResponsiveStrategies } from '../core/theme/responsive';

/** Image → width / height. Cached, as many cards show the same mark, and each would change its width while loading. */
const aspectRatios = new Map<string, number>();

type CornerMarkProps = {
  uri: string;
  style?: PictureProps['style'];
  /** In design units. Used until the image has loaded. */
  initialWidth?: number;
};

/** A small image, like "new", in the corner of a card. */
export function CornerMark({ uri, style, initialWidth = 60 }: CornerMarkProps) {
  const { rpx } = useResponsiveStrategies().fixedNavigation;
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  const height = rpx(30);
  const id = removeSignature(uri);
  const aspectRatio = aspectRatios.get(id);
  return (
    <Picture
      source={uri}
      style={[style, { height, width: aspectRatio ? height * aspectRatio : rpx(initialWidth) }]}
      onLoad={({ width, height }) => {
        if (aspectRatio || !width || !height) return;
        aspectRatios.set(id, width / height);
        rerender();
      }}
    />
  );
}
