import type { PictureProps } from 'platform/src/picture/Picture.types';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CoverPicture } from '../components/CoverPicture';
import { FramedButton } from '../components/FramedButton';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type RetryableImageProps = Pick<PictureProps, 'accessibilityLabel' | 'blurRadius' | 'onLoad' | 'style'> & {
  url: string;
  /** An overlay covers the image, so a load error stays hidden. */
  isCovered: boolean;
};

/** An image with a button that retries a failed load. */
export function RetryableImage({ url, isCovered, style, ...imageProps }: RetryableImageProps) {
  const [failedUrl, setFailedUrl] = useState<string>();
  if (url !== failedUrl)
    return (
      <CoverPicture
        {...imageProps}
        uri={url}
        fadesIn
        contentFit="contain"
        style={style}
        onError={() => setFailedUrl(url)}
      />
    );
  return (
    <View style={[style, styles.failed]}>
      {isCovered ? null : (
        <>
          <Text style={styles.text}>图片加载失败</Text>
          <FramedButton isSmall text="重新加载" onPress={() => setFailedUrl(undefined)} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { alignItems: 'center', justifyContent: 'center', gap: rpx(20) },
  text: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(38) },
});
