import { ScrollView, StyleSheet, View } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { CompareVideoCell } from './CompareVideoCell';

type ComparedVideo = { videoUri: string; coverUri: string };

type ReplicateComparisonProps = {
  /** A link that was pasted can't be played here: it stays a text. */
  original: ComparedVideo | string;
  made: ComparedVideo;
  productImage: string;
};

/** A video that went viral, and what was made after it for a product. */
export function ReplicateComparison({ original, made, productImage }: ReplicateComparisonProps) {
  const isLink = typeof original === 'string';
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.videos}>
        {isLink ? null : <CompareVideoCell label="原视频" {...original} />}
        <CompareVideoCell label="新视频" {...made} />
      </View>
      {isLink ? (
        <ScrollView nestedScrollEnabled style={styles.link}>
          <Text selectable style={styles.linkText}>
            链接: {original}
          </Text>
        </ScrollView>
      ) : null}
      <View style={styles.product}>
        <Text style={styles.heading}>{isLink ? '商品图片' : '商品'}</Text>
        <View style={styles.picture}>{productImage ? <CoverPicture address={productImage} fadesIn /> : null}</View>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: rpx(36), paddingHorizontal: rpx(30), paddingTop: rpx(20), paddingBottom: rpx(40) },
  videos: { flexDirection: 'row', justifyContent: 'center', gap: rpx(10) },
  link: { maxHeight: rpx(216), borderRadius: rpx(RADII.card), backgroundColor: COLORS.panel },
  linkText: { padding: rpx(24), color: COLORS.softText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(40) },
  product: { gap: rpx(20) },
  heading: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold' },
  picture: {
    width: rpx(196),
    height: rpx(196),
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
});
