import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { useReducer } from 'react';
import { useResponsiveStrategies } from '../core/theme/responsive';

/** Width by height. The same few marks stand on many cards and must not jump on each of them. */
const knownAspects = new Map<string, number>();

type CornerMarkProps = {
  uri: string;
  style?: PictureProps['style'];
  /** In design units, until the picture has told its own. */
  initialWidth?: number;
};

/** A small picture like "new" in the corner of a card. */
export function CornerMark({ uri, style, initialWidth = 60 }: CornerMarkProps) {
  const { rpx } = useResponsiveStrategies().fixedNavigation;
  const [, redraw] = useReducer((times: number) => times + 1, 0);
  const height = rpx(30);
  const aspect = knownAspects.get(uri);
  return (
    <Picture
      source={uri}
      style={[style, { height, width: aspect ? height * aspect : rpx(initialWidth) }]}
      onLoad={({ width, height }) => {
        if (aspect || !width || !height) return;
        knownAspects.set(uri, width / height);
        redraw();
      }}
    />
  );
}
