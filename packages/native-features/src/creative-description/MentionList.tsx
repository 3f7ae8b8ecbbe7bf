import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { useLayer } from '../core/navigation/useLayer';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { AttachmentThumbnail } from './AttachmentThumbnail';
import { getMentionName, type MentionableFile } from './attachments';

type MentionListProps = {
  attachments: readonly MentionableFile[];
  invalidIds: readonly string[];
  onSelect: (attachment: MentionableFile) => void;
  onClose: () => void;
};

/** Lists the attachments over the text, to mention one of them. */
export function MentionList({ attachments, invalidIds, onSelect, onClose }: MentionListProps) {
  const { width, height } = useWindowDimensions();
  useLayer({ onBack: onClose });
  return (
    <>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel="关闭引用列表"
        style={{ position: 'absolute', top: -height, bottom: -height, left: -width, right: -width }}
        onPress={onClose}
      />
      <ScrollView nestedScrollEnabled style={styles.list} contentContainerStyle={styles.rows}>
        {attachments.map((attachment) => (
          <PressableDebounce
            key={attachment.id}
            accessibilityRole="button"
            style={styles.row}
            onPress={() => onSelect(attachment)}
          >
            <AttachmentThumbnail
              attachment={attachment}
              isInvalid={invalidIds.includes(attachment.id)}
              style={styles.thumbnail}
            />
            <Text numberOfLines={1} style={styles.name}>
              @{getMentionName(attachment)}
            </Text>
          </PressableDebounce>
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  list: {
    position: 'absolute',
    left: rpx(390),
    bottom: rpx(70),
    width: rpx(256),
    maxHeight: rpx(498),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.selected,
  },
  rows: { gap: rpx(20), padding: rpx(25) },
  row: { height: rpx(58), flexDirection: 'row', alignItems: 'center', gap: rpx(16) },
  thumbnail: { width: rpx(58), height: rpx(58) },
  name: { flex: 1, fontSize: rpx(TEXT_SIZES.small), color: COLORS.text },
});
