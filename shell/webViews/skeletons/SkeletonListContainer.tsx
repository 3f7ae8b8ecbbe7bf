import { rpx } from 'native-features/src/core/theme/rpx';
import { StyleSheet, View } from 'react-native';
import { SkeletonBase } from './SkeletonBase';
import { SkeletonItem } from './SkeletonItem';

const ENTRIES = [0, 1, 2];
const LINE_DELAYS = [0, 100, 200, 300];

/** For pages with a list of messages or earnings. */
export const SkeletonListContainer = () => (
  <SkeletonBase>
    {ENTRIES.map((entry) => (
      <View key={entry} style={styles.entry}>
        <SkeletonItem width="70%" height={36} style={styles.title} />
        {LINE_DELAYS.map((delay) => (
          <SkeletonItem key={delay} height={24} delay={delay} />
        ))}
        <SkeletonItem width="50%" height={24} delay={400} />
      </View>
    ))}
  </SkeletonBase>
);

const styles = StyleSheet.create({
  entry: { gap: rpx(8), paddingHorizontal: rpx(30), paddingTop: rpx(15), paddingBottom: rpx(23) },
  title: { marginBottom: rpx(4) },
});
