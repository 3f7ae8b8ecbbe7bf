import { rpx } from 'native-features/src/core/theme/rpx';
import { StyleSheet, View } from 'react-native';
import { SkeletonBase } from './SkeletonBase';
import { SkeletonItem } from './SkeletonItem';

const TAG_DELAYS = [1300, 1400, 1500, 1600];
const FIGURE_DELAYS = [1800, 2000, 2300, 2600];

/** For the page of a drama with its statistics and task code. */
export const SkeletonVideoContainer = () => (
  <SkeletonBase>
    <View style={styles.cards}>
      <View style={[styles.card, styles.video]}>
        <SkeletonItem width={170} height={226} borderRadius={14} delay={100} />
        <View style={styles.lines}>
          <SkeletonItem height={30} delay={300} />
          <SkeletonItem height={30} delay={1100} />
          <SkeletonItem height={30} delay={1200} />
          <View style={styles.tags}>
            {TAG_DELAYS.map((delay) => (
              <SkeletonItem key={delay} width={60} height={40} delay={delay} />
            ))}
          </View>
        </View>
      </View>

      <View style={[styles.card, styles.figures]}>
        {FIGURE_DELAYS.map((delay, column) => (
          <View key={delay} style={[styles.figure, column > 1 && styles.laterFigure]}>
            <SkeletonItem width={100} height={30} delay={delay} />
            <SkeletonItem width={100} height={30} delay={delay + 100} />
          </View>
        ))}
      </View>

      <View style={styles.card}>
        <SkeletonItem width={150} height={37} delay={2900} style={styles.heading} />
        <SkeletonItem height={198} delay={3100} />
        <SkeletonItem width={60} height={33} delay={3200} style={styles.more} />
      </View>

      <View style={[styles.card, styles.hint]}>
        <View style={styles.hintTitle}>
          <SkeletonItem width={24} height={21} delay={3400} />
          <SkeletonItem width={150} height={37} delay={3500} />
        </View>
        <SkeletonItem height={65} delay={3700} />
      </View>
    </View>

    <View style={[styles.card, styles.codeCard]}>
      <View style={styles.codePanel}>
        <SkeletonItem width={170} height={170} borderRadius={12} delay={4600} style={styles.code} />
        <SkeletonItem width={180} height={33} delay={4700} />
      </View>
    </View>
  </SkeletonBase>
);

const styles = StyleSheet.create({
  cards: { gap: rpx(16), paddingVertical: rpx(30), paddingHorizontal: rpx(28) },
  card: { padding: rpx(24), borderRadius: rpx(30), backgroundColor: '#fff' },
  video: { flexDirection: 'row', gap: rpx(20), marginBottom: rpx(2) },
  lines: { flex: 1, gap: rpx(15) },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(10) },
  figures: { flexDirection: 'row', justifyContent: 'space-evenly' },
  figure: { alignItems: 'center', gap: rpx(19) },
  laterFigure: { marginLeft: rpx(20) },
  heading: { marginBottom: rpx(12) },
  more: { alignSelf: 'center', marginTop: rpx(16) },
  hint: { gap: rpx(16) },
  hintTitle: { flexDirection: 'row', alignItems: 'center', gap: rpx(10) },
  codeCard: { alignSelf: 'center', width: rpx(694), marginTop: rpx(16), paddingTop: rpx(38) },
  codePanel: {
    alignItems: 'center',
    gap: rpx(10),
    padding: rpx(24),
    borderRadius: rpx(15),
    backgroundColor: '#f0f0f0',
  },
  code: { borderWidth: rpx(8), borderColor: '#fff', backgroundColor: '#ccc' },
});
