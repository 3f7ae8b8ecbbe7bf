import { Picture } from 'platform/src/picture/Picture';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import audioPicture from '../assets/images/tasks/audio.webp';
import { CoverPicture } from '../components/CoverPicture';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { VideoThumbnailImage } from '../media/VideoThumbnailImage';
import type { InputEntry, InputFile } from './taskInput';

const KIND_LABELS: Record<InputFile['kind'], string> = { image: '预览图片', video: '预览视频', audio: '试听音频' };

const PICTURE_SIZE = rpx(120);

type InputSummaryProps = {
  entries: InputEntry[];
  onPreview: (file: InputFile) => void;
  style?: StyleProp<ViewStyle>;
};

/** What the user gave a task to work with. */
export function InputSummary({ entries, onPreview, style }: InputSummaryProps) {
  if (entries.length === 0) return null;
  return (
    <ScrollView nestedScrollEnabled style={[styles.box, style]} contentContainerStyle={styles.content}>
      <Text style={styles.title}>输入内容</Text>
      {entries.map((entry) =>
        'files' in entry ? (
          <View key={`files ${entry.label}`} style={styles.files}>
            {entry.label ? <Text style={styles.line}>{entry.label}:</Text> : null}
            <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
              {entry.files.map((file, index) => (
                <PressableDebounce
                  // biome-ignore lint/suspicious/noArrayIndexKey: one file may be listed twice, and the list never changes
                  key={index}
                  accessibilityRole="button"
                  accessibilityLabel={`${KIND_LABELS[file.kind]}${index + 1}`}
                  onPress={() => onPreview(file)}
                >
                  <FilePicture {...file} />
                </PressableDebounce>
              ))}
            </ScrollView>
          </View>
        ) : (
          <Text key={entry.label} style={styles.line}>
            {entry.label}: <Text style={styles.value}>{entry.text}</Text>
          </Text>
        ),
      )}
    </ScrollView>
  );
}

function FilePicture({ kind, uri, coverUri }: InputFile) {
  if (kind === 'video')
    return <VideoThumbnailImage isVideo uri={uri} coverUri={coverUri} contentFit="cover" style={styles.picture} />;
  if (kind === 'audio') return <Picture source={audioPicture} style={styles.picture} />;
  return <CoverPicture address={uri} width={PICTURE_SIZE} fadesIn style={styles.picture} />;
}

const styles = StyleSheet.create({
  // What is longer scrolls inside.
  box: { flexGrow: 0, maxHeight: rpx(400), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.sheet },
  content: { gap: rpx(16), padding: rpx(28) },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), fontWeight: 'bold' },
  line: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38) },
  value: { color: '#F4F4F4' },
  files: { gap: rpx(12) },
  row: { gap: rpx(16) },
  picture: {
    width: PICTURE_SIZE,
    height: PICTURE_SIZE,
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
});
