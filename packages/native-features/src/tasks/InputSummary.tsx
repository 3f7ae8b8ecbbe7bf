import { Picture } from 'platform/src/picture/Picture';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import audioImage from '../assets/images/tasks/audio.webp';
import { CoverPicture } from '../components/CoverPicture';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { VideoThumbnailImage } from '../media/VideoThumbnailImage';
import type { InputEntry, InputFile } from './taskInput';

const KIND_LABELS: Record<InputFile['kind'], string> = { image: '预览图片', video: '预览视频', audio: '试听音频' };

const THUMBNAIL_SIZE = rpx(120);

type InputSummaryProps = {
  entries: InputEntry[];
  onPreview: (file: InputFile) => void;
  style?: StyleProp<ViewStyle>;
};

/** The texts and files that the user entered for a task. */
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
                  // biome-ignore lint/suspicious/noArrayIndexKey: a file can be listed twice, and the list never changes
                  key={index}
                  accessibilityRole="button"
                  accessibilityLabel={`${KIND_LABELS[file.kind]}${index + 1}`}
                  onPress={() => onPreview(file)}
                >
                  <FileThumbnail {...file} />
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

function FileThumbnail({ kind, uri, coverUri }: InputFile) {
  if (kind === 'video')
    return <VideoThumbnailImage isVideo uri={uri} coverUri={coverUri} contentFit="cover" style={styles.thumbnail} />;
  if (kind === 'audio') return <Picture source={audioImage} style={styles.thumbnail} />;
  return <CoverPicture uri={uri} width={THUMBNAIL_SIZE} fadesIn style={styles.thumbnail} />;
}

const styles = StyleSheet.create({
  box: { flexGrow: 0, maxHeight: rpx(400), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.sheet },
  content: { gap: rpx(16), padding: rpx(28) },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), fontWeight: 'bold' },
  line: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38) },
  value: { color: '#F4F4F4' },
  files: { gap: rpx(12) },
  row: { gap: rpx(16) },
  thumbnail: {
    width: THUMBNAIL_SIZE,
    height: THUMBNAIL_SIZE,
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
});
