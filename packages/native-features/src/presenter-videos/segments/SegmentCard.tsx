import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { RemoveButton } from '../../media/RemoveButton';
import { RequestPhotoPermission } from '../../media/RequestPhotoPermission';
import { VideoThumbnailImage } from '../../media/VideoThumbnailImage';
import type { PipSegment } from '../storyboard';

type SegmentCardProps = {
  segment: PipSegment;
  onAdd: () => void;
  onPlay: (uri: string) => void;
  onRemove: () => void;
};

export function SegmentCard({ segment, onAdd, onPlay, onRemove }: SegmentCardProps) {
  const { index, text, estimated_duration, local_file_data, video_url = '' } = segment;
  const uri = local_file_data?.uri ?? video_url;
  const name = `画面 ${index + 1}`;
  const isLonger = local_file_data !== undefined && local_file_data.duration > estimated_duration;
  return (
    <View testID={`segment-${index}`} style={styles.card}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.name}>
          {name}
        </Text>
        <Text style={styles.note}>预估时长: {estimated_duration.toFixed(1)}秒</Text>
      </View>
      <Text style={styles.text}>{text}</Text>
      {uri ? (
        <View style={styles.slot}>
          <PressableDebounce accessibilityRole="button" accessibilityLabel={`播放${name}`} onPress={() => onPlay(uri)}>
            <VideoThumbnailImage
              isVideo
              uri={uri}
              originUri={local_file_data?.originUri}
              contentFit="cover"
              style={styles.thumbnail}
            />
          </PressableDebounce>
          <RemoveButton label={`删除${name}`} onPress={onRemove} />
        </View>
      ) : (
        <RequestPhotoPermission permission="videoRead" showAuthorizationPrompt style={styles.add} onPress={onAdd}>
          <View style={[styles.thumbnail, styles.plus]}>
            <Plus size={rpx(52)} color={COLORS.quietText} />
          </View>
          <Text style={styles.addText}>插入画面</Text>
        </RequestPhotoPermission>
      )}
      <Text style={styles.note}>
        {isLonger
          ? '素材时长大于画面预估时长，素材可能无法完整播放'
          : '素材时长小于画面预估时长，剩余画面时长将由AI数字人填充'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: rpx(20),
    marginBottom: rpx(24),
    padding: rpx(28),
    borderRadius: rpx(RADII.panel),
    backgroundColor: COLORS.panel,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold', color: COLORS.text },
  note: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34), color: COLORS.quietText },
  text: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(44), color: COLORS.softText },
  slot: { alignSelf: 'flex-start' },
  thumbnail: { width: rpx(140), height: rpx(140), borderRadius: rpx(RADII.tile), backgroundColor: COLORS.raised },
  plus: { alignItems: 'center', justifyContent: 'center' },
  add: { flexDirection: 'row', alignItems: 'center', gap: rpx(24) },
  addText: { fontSize: rpx(TEXT_SIZES.body), color: COLORS.accent },
});
