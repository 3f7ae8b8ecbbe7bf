import { rpx } from 'native-features/src/core/theme/rpx';
import { StyleSheet, View } from 'react-native';
import { SkeletonBase } from './SkeletonBase';
import { SkeletonItem } from './SkeletonItem';

const SECTIONS = [
  [1100, 1300, 1500],
  [1900, 2100, 2300],
];
const VIDEO_LINE_DELAYS = [3500, 3600, 3700];
const VIDEO_FIGURE_DELAYS = [4300, 4400, 4500];

export const SkeletonTaskDetailContainer = () => (
  <SkeletonBase>
    <View style={[styles.card, styles.task]}>
      <View style={styles.drama}>
        <SkeletonItem width={170} height={226} delay={300} />
        <View>
          <SkeletonItem width={280} height={40} delay={400} style={styles.name} />
          <SkeletonItem width={280} height={33} delay={600} style={styles.date} />
          <SkeletonItem width={414} height={33} delay={700} />
        </View>
      </View>
      {SECTIONS.map((delays) => (
        <View key={delays[0]} style={styles.section}>
          <SkeletonItem width={112} height={40} delay={1700} />
          <View style={[styles.tinted, styles.row]}>
            {delays.map((delay) => (
              <View key={delay} style={styles.figure}>
                <SkeletonItem width={110} height={40} delay={delay} />
                <SkeletonItem width={110} height={33} delay={delay + 100} />
              </View>
            ))}
          </View>
        </View>
      ))}
    </View>

    <View style={[styles.card, styles.videos]}>
      <Video />
      <SkeletonItem height={1} borderRadius={0} delay={4700} style={styles.divider} />
      <Video />
    </View>
  </SkeletonBase>
);

const Video = () => (
  <View style={styles.video}>
    {VIDEO_LINE_DELAYS.map((delay) => (
      <SkeletonItem key={delay} height={33} delay={delay} />
    ))}
    <View style={[styles.tinted, styles.videoFigures]}>
      <VideoFigures />
      <VideoFigures />
    </View>
  </View>
);

const VideoFigures = () => (
  <View style={styles.row}>
    {VIDEO_FIGURE_DELAYS.map((delay) => (
      <SkeletonItem key={delay} width={140} height={33} delay={delay} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { alignSelf: 'center', width: rpx(690), padding: rpx(24), borderRadius: rpx(30), backgroundColor: '#fff' },
  task: { gap: rpx(20), marginTop: rpx(24) },
  drama: { flexDirection: 'row', gap: rpx(20) },
  name: { marginBottom: rpx(12) },
  date: { marginBottom: rpx(30) },
  section: { gap: rpx(10) },
  tinted: { paddingVertical: rpx(20), borderRadius: rpx(10), backgroundColor: 'rgba(255, 244, 240, 1)' },
  row: { flexDirection: 'row', justifyContent: 'space-evenly' },
  figure: { gap: rpx(12) },
  videos: { marginTop: rpx(30) },
  video: { gap: rpx(12) },
  videoFigures: { gap: rpx(12), marginTop: rpx(8) },
  divider: { marginTop: rpx(40), marginBottom: rpx(10), backgroundColor: 'rgba(216, 216, 216, 1)' },
});
