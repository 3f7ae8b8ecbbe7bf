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

/** The result of 文案提取: the spoken text of a video, in parts. */
export function VideoTextPage() {
  const { task_id, duration = '00:00', faceImg } = useRouteParams<'task_id' | 'duration' | 'faceImg'>();
  return (
    <TextResultPage
      title="文案提取"
      taskId={task_id}
      top={<VideoPoster uri={faceImg} time={duration} />}
      getResult={({ text_list }) => (text_list?.some(Boolean) ? text_list : undefined)}
    >
      {(parts) => (
        <TextResult taskId={task_id} primaryAction={{ text: '复制文案', onPress: () => copyText(parts[0]) }}>
          {parts.map((text, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: parts can be identical, and the list never changes
            <Part key={index} text={text} isOnlyPart={parts.length === 1} />
          ))}
        </TextResult>
      )}
    </TextResultPage>
  );
}

/** An open part shows its copy button. The text is always visible. */
function Part({ text, isOnlyPart }: { text: string; isOnlyPart: boolean }) {
  const [isOpen, setOpen] = useState(isOnlyPart);
  return (
    <View style={styles.part}>
      <View style={styles.header}>
        <PressableDebounce
          accessibilityRole="button"
          aria-expanded={isOpen}
          style={styles.toggle}
          onPress={() => setOpen(!isOpen)}
        >
          <Text style={styles.title}>剧情部分</Text>
          <ChevronUpIcon width={rpx(32)} height={rpx(33)} style={!isOpen && styles.closedIcon} />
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
    <CoverPicture uri={uri} fadesIn style={styles.cover} />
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
  cover: { width: '100%', height: '100%' },
  part: {
    paddingHorizontal: rpx(28),
    paddingBottom: rpx(28),
    borderRadius: rpx(RADII.panel),
    backgroundColor: COLORS.panel,
  },
  header: { flexDirection: 'row', alignItems: 'center' },
  toggle: { flex: 1, height: rpx(92), flexDirection: 'row', alignItems: 'center', gap: rpx(4) },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), fontWeight: 'bold' },
  closedIcon: { transform: [{ rotate: '180deg' }] },
  text: { color: COLORS.softText, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(46) },
});
