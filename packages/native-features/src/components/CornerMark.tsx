import { useReducer } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';
import { useResponsiveStrategies } from '../core/look/responsive';
import { RemotePicture } from './RemotePicture';

/** Width by height. The same few marks stand on many cards and must not jump on each of them. */
const knownAspects = new Map<string, number>();

type CornerMarkProps = {
  uri: string;
  style?: StyleProp<ImageStyle>;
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
    <RemotePicture
      address={uri}
      contentFit="contain"
      style={[style, { height, width: aspect ? height * aspect : rpx(initialWidth) }]}
      onLoad={({ width, height }) => {
        if (aspect || !width || !height) return;
        knownAspects.set(uri, width / height);
        redraw();
      }}
    />
  );
}
