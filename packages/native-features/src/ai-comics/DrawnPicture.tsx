import type { PictureProps } from 'platform/src/picture/Picture.types';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CoverPicture } from '../components/CoverPicture';
import { FramedButton } from '../components/FramedButton';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type DrawnPictureProps = Pick<PictureProps, 'accessibilityLabel' | 'blurRadius' | 'onLoad' | 'style'> & {
  address: string;
  /** Something lies over it that says more. */
  isVeiled: boolean;
};

/** A picture of the comic, whole. One that does not load says so, and can be asked for again. */
export function DrawnPicture({ address, isVeiled, style, ...picture }: DrawnPictureProps) {
  const [broken, setBroken] = useState<string>();
  if (address !== broken)
    return (
      <CoverPicture
        {...picture}
        address={address}
        fadesIn
        contentFit="contain"
        style={style}
        onError={() => setBroken(address)}
      />
    );
  return (
    <View style={[style, styles.broken]}>
      {isVeiled ? null : (
        <>
          <Text style={styles.text}>图片加载失败</Text>
          <FramedButton isSmall text="重新加载" onPress={() => setBroken(undefined)} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  broken: { alignItems: 'center', justifyContent: 'center', gap: rpx(20) },
  text: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(38) },
});
