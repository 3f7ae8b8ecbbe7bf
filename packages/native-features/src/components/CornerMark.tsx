import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { useReducer } from 'react';
import { useResponsiveStrategies } from '../core/theme/responsive';

/** URI → width / height. Cached, as many cards show the same mark, and each would change its width while loading. */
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
  const aspectRatio = aspectRatios.get(uri);
  return (
    <Picture
      source={uri}
      style={[style, { height, width: aspectRatio ? height * aspectRatio : rpx(initialWidth) }]}
      onLoad={({ width, height }) => {
        if (aspectRatio || !width || !height) return;
        aspectRatios.set(uri, width / height);
        rerender();
      }}
    />
  );
}
