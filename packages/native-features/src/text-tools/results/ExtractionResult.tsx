import { StyleSheet, View } from 'react-native';
import { CustomImage } from '../../components/CustomImage';
import { copyText } from '../../components/copyText';
import { SectionHeading } from '../../components/SectionHeading';
import { Text } from '../../components/Text';
import { DurationBadge } from '../../components/video/DurationBadge';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';
import { useRouteParams } from '../../core/useRouteParams';
import { TextResult, TextResultPage } from './TextResult';

/** 文案提取: what is said in a video, part by part. */
export function VideoTextPage() {
  const { task_id, duration = '00:00', faceImg } = useRouteParams<'task_id' | 'duration' | 'faceImg'>();
  return (
    <TextResultPage
      title="文案提取"
      taskId={task_id}
      top={<VideoPoster uri={faceImg} time={duration} />}
      getMade={({ text_list }) => (text_list?.some(Boolean) ? text_list : undefined)}
    >
      {(parts) => (
        <TextResult taskId={task_id} action={{ text: '复制文案', onPress: () => copyText(parts[0]) }}>
          {parts.map((text, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two parts may be the same, and the list never changes
            <View key={index} style={styles.part}>
              <SectionHeading title="剧情部分" action={{ text: '复制该段文字', onPress: () => copyText(text) }} />
              <Text selectable style={styles.text}>
                {text}
              </Text>
            </View>
          ))}
        </TextResult>
      )}
    </TextResultPage>
  );
}

const VideoPoster = ({ uri, time }: { uri?: string; time: string }) => (
  <View style={styles.poster}>
    <CustomImage source={{ uri }} contentFit="cover" style={styles.picture} />
    <DurationBadge duration={time} />
  </View>
);

const styles = StyleSheet.create({
  poster: {
    width: rpx(166),
    height: rpx(166),
    alignSelf: 'center',
    marginVertical: rpx(16),
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.panel,
  },
  picture: { width: '100%', height: '100%' },
  part: {
    gap: rpx(8),
    paddingHorizontal: rpx(28),
    paddingBottom: rpx(28),
    borderRadius: rpx(RADII.panel),
    backgroundColor: COLORS.panel,
  },
  text: { color: COLORS.softText, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(46) },
});
