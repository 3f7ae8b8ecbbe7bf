import { ScrollView, StyleSheet, View } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { type ComparedVideo, CompareVideoCell } from './CompareVideoCell';

type ReplicateComparisonProps = {
  /** A string is a pasted link. It is shown as text, as it can't be played. */
  original: ComparedVideo | string;
  replica: ComparedVideo;
  productImage: string;
};

/** Shows a viral video, its replica, and the product of the replica. */
export function ReplicateComparison({ original, replica, productImage }: ReplicateComparisonProps) {
  const isLink = typeof original === 'string';
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.videos}>
        {isLink ? null : <CompareVideoCell label="原视频" {...original} />}
        <CompareVideoCell label="新视频" {...replica} />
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
        <View style={styles.image}>{productImage ? <CoverPicture uri={productImage} fadesIn /> : null}</View>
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
  image: {
    width: rpx(196),
    height: rpx(196),
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
});
