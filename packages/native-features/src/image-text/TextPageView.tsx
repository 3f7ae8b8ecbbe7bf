import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '../components/Text';
import { COLORS } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { toPlayableUri } from '../core/utils/localVideoUri';
import type { ImageTextConfig } from './imageTextConfig';
import {
  getPageIndicatorColors,
  getPageTextStyle,
  getWatermarkLayout,
  type PageBox,
  type TextPage,
} from './pageLayout';

/** Text color → color of a page whose background image has failed. */
const FALLBACK_COLORS = { '#FFFFFF': '#000000', '#000000': '#FFFFFF' } as const;

export type TextPageViewProps = {
  pages: readonly TextPage[];
  index: number;
  config: ImageTextConfig;
  box: PageBox;
  /** Enlarges the page and everything on it. */
  scale?: number;
  /** Called after the layout, or when the background image has loaded. */
  onDrawn?: () => void;
  onFailed?: () => void;
};

/** One page, for the screen and for the album. */
export function TextPageView({ pages, index, config, box, scale = 1, onDrawn, onFailed }: TextPageViewProps) {
  const { paddingTop, paddingLeft, textColor, backgroundColor, backgroundImages } = config;
  const opacity = config.backgroundOpacity / 100;
  const imageUri = backgroundImages?.[index % backgroundImages.length];
  const { fontFamily, fontSize, lineHeight } = getPageTextStyle(config, index === 0);
  const [failedUri, setFailedUri] = useState<string>();
  const hasFailed = imageUri !== undefined && imageUri === failedUri;
  const scaleLength = (length: number) => length * scale;
  return (
    <View
      onLayout={imageUri ? undefined : onDrawn}
      style={[
        styles.page,
        { width: scaleLength(box.width), height: scaleLength(box.height) },
        hasFailed && { backgroundColor: FALLBACK_COLORS[textColor] },
      ]}
    >
      {imageUri ? (
        // Not `Picture`, as Android can't always include its pixels in a snapshot.
        <Image
          source={{ uri: toPlayableUri(imageUri) }}
          resizeMode="cover"
          fadeDuration={0}
          onLoad={onDrawn}
          onError={() => {
            setFailedUri(imageUri);
            onFailed?.();
          }}
          style={[styles.background, { opacity }]}
        />
      ) : (
        <View style={[styles.background, { backgroundColor, opacity }]} />
      )}
      <Text
        testID="page-text"
        style={[
          styles.text,
          { top: scaleLength(paddingTop), left: scaleLength(paddingLeft), color: textColor, fontFamily },
          { fontSize: scaleLength(fontSize), lineHeight: scaleLength(lineHeight) },
        ]}
      >
        {pages[index]?.map((line) => line.replace(/\n$/, '')).join('\n')}
      </Text>
      <Watermark watermark={config.watermark} box={box} scaleLength={scaleLength} />
      {pages.length > 1 ? <PageNumber number={index + 1} config={config} scaleLength={scaleLength} /> : null}
    </View>
  );
}

type ScaleProps = { scaleLength: (length: number) => number };

function Watermark({
  watermark,
  box,
  scaleLength,
}: Pick<ImageTextConfig, 'watermark'> & { box: PageBox } & ScaleProps) {
  const { enabled, text, opacity, tilt, color } = watermark;
  if (!enabled || !text) return null;
  const { fontSize, width, height, x, y } = getWatermarkLayout(watermark, box);
  const textStyle = {
    width: scaleLength(width),
    color,
    opacity: opacity / 100,
    fontSize: scaleLength(fontSize),
    lineHeight: scaleLength(height),
    transform: [{ rotate: `${tilt}deg` }],
  };
  const [left, top] = [scaleLength(x), scaleLength(y)];
  const corners = [
    { top, left },
    { top, right: left },
    { bottom: top, left },
    { bottom: top, right: left },
  ];
  return corners.map((corner) => (
    <Text
      key={Object.keys(corner).join()}
      numberOfLines={1}
      ellipsizeMode="clip"
      style={[styles.watermark, corner, textStyle]}
    >
      {text}
    </Text>
  ));
}

function PageNumber({ number, config, scaleLength }: { number: number; config: ImageTextConfig } & ScaleProps) {
  const size = scaleLength(rpx(40));
  const { color, backgroundColor } = getPageIndicatorColors(config);
  return (
    <View accessible accessibilityLabel={`第${number}页`} style={[styles.numberRow, { bottom: scaleLength(rpx(20)) }]}>
      <View style={[styles.number, { width: size, height: size, borderRadius: size / 2, backgroundColor }]}>
        <Text style={[styles.numberText, { color, fontSize: scaleLength(rpx(20)) }]}>{number}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { overflow: 'hidden', backgroundColor: COLORS.black },
  background: { position: 'absolute', width: '100%', height: '100%' },
  // Wider than the measured lines, so that none of them breaks again at another scale.
  text: { position: 'absolute', right: 0 },
  watermark: { position: 'absolute', textAlign: 'center' },
  numberRow: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  number: { alignItems: 'center', justifyContent: 'center' },
  numberText: { fontWeight: 'bold' },
});
