import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { copyText } from '../../components/copyText';
import { HeadingAction } from '../../components/HeadingAction';
import { ChevronUpIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { DurationBadge } from '../../components/video/DurationBadge';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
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
            <Part key={index} text={text} isAlone={parts.length === 1} />
          ))}
        </TextResult>
      )}
    </TextResultPage>
  );
}

/** Open, it offers what can be done with it. Its text can always be read. */
function Part({ text, isAlone }: { text: string; isAlone: boolean }) {
  const [isOpen, setOpen] = useState(isAlone);
  return (
    <View style={styles.part}>
      <View style={styles.head}>
        <PressableDebounce
          accessibilityRole="button"
          aria-expanded={isOpen}
          style={styles.bar}
          onPress={() => setOpen(!isOpen)}
        >
          <Text style={styles.title}>剧情部分</Text>
          <ChevronUpIcon width={rpx(32)} height={rpx(33)} style={!isOpen && styles.down} />
        </PressableDebounce>
        {isOpen ? <HeadingAction text="复制该段文字" onPress={() => copyText(text)} /> : null}
      </View>
      <Text selectable style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const VideoPoster = ({ uri, time }: { uri?: string; time: string }) => (
  <View style={styles.poster}>
    <CoverPicture address={uri} fadesIn style={styles.picture} />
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
    paddingHorizontal: rpx(28),
    paddingBottom: rpx(28),
    borderRadius: rpx(RADII.panel),
    backgroundColor: COLORS.panel,
  },
  head: { flexDirection: 'row', alignItems: 'center' },
  bar: { flex: 1, height: rpx(92), flexDirection: 'row', alignItems: 'center', gap: rpx(4) },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), fontWeight: 'bold' },
  down: { transform: [{ rotate: '180deg' }] },
  text: { color: COLORS.softText, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(46) },
});
