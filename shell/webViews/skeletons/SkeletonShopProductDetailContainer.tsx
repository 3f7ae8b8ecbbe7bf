import { rpx } from 'native-features/src/core/theme/rpx';
import { StyleSheet, View } from 'react-native';
import { SkeletonBase } from './SkeletonBase';
import { SkeletonItem } from './SkeletonItem';

const PRICES = [
  { label: 120, price: 100, delay: 500 },
  { label: 100, price: 80, delay: 700 },
  { label: 80, price: 120, delay: 900 },
];
const TAGS = [
  { width: 80, delay: 1400 },
  { width: 100, delay: 1500 },
  { width: 60, delay: 1600 },
];

export const SkeletonShopProductDetailContainer = () => (
  <SkeletonBase showTitle={false}>
    <View style={styles.page}>
      <View style={styles.image}>
        <SkeletonItem height={750} borderRadius={0} delay={100} />
      </View>
      <View style={styles.card}>
        <View style={styles.prices}>
          {PRICES.map(({ label, price, delay }) => (
            <View key={delay} style={styles.price}>
              <SkeletonItem width={label} height={37} borderRadius={4} delay={delay} />
              <SkeletonItem width={price} height={54} borderRadius={6} delay={delay + 100} />
            </View>
          ))}
        </View>
        <SkeletonItem height={1} delay={1100} style={styles.divider} />
        <SkeletonItem width="90%" height={37} borderRadius={6} delay={300} style={styles.titleLine} />
        <SkeletonItem width="75%" height={37} borderRadius={6} delay={400} />
        <View style={styles.tags}>
          {TAGS.map(({ width, delay }) => (
            <SkeletonItem key={delay} width={width} borderRadius={6} delay={delay} />
          ))}
        </View>
        <SkeletonItem width={150} height={37} borderRadius={6} delay={1700} style={styles.titleLine} />
        <SkeletonItem height={30} borderRadius={4} delay={1800} style={styles.titleLine} />
        <SkeletonItem width="85%" height={30} borderRadius={4} delay={1900} />
      </View>
    </View>
  </SkeletonBase>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'rgba(246, 246, 249, 1)' },
  image: { backgroundColor: '#fff' },
  card: {
    marginTop: rpx(-38),
    marginHorizontal: rpx(15),
    padding: rpx(24),
    borderRadius: rpx(24),
    backgroundColor: '#fff',
  },
  prices: { flexDirection: 'row', gap: rpx(30) },
  price: { gap: rpx(8) },
  divider: { marginVertical: rpx(25) },
  titleLine: { marginBottom: rpx(12) },
  tags: { flexDirection: 'row', gap: rpx(10), marginVertical: rpx(24) },
});
