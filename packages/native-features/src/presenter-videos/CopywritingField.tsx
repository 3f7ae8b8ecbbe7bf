import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet } from 'react-native';
import { FieldWrapper } from '../components/FieldWrapper';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { truncateText } from '../core/texts/truncateText';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { getDraft, useVideoGenStore } from './useVideoGenStore';

const PREVIEW_LENGTH = 48;

export function CopywritingField({ onPress }: { onPress: () => void }) {
  const copywriting = useVideoGenStore(({ copywritingText }) => copywritingText.trim());
  const hasDraft = useVideoGenStore((state) => getDraft(state, state.copywritingText).trim() !== copywriting);
  const preview = copywriting.length > PREVIEW_LENGTH ? `${truncateText(copywriting, PREVIEW_LENGTH)}...` : copywriting;
  return (
    <FieldWrapper title="1、口播文案及分镜配置" required>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={`编辑口播文案 ${preview}`}
        activeOpacity={0.85}
        style={[styles.card, !copywriting && styles.empty]}
        onPress={onPress}
      >
        {copywriting ? (
          <Text numberOfLines={4} style={styles.copywriting}>
            {preview}
          </Text>
        ) : (
          <>
            <Plus size={rpx(60)} color={COLORS.quietText} />
            <Text style={styles.hint}>支持通过链接/视频/录音提取</Text>
          </>
        )}
        {hasDraft ? <Text style={styles.draft}>编辑过的文案还未使用，点击继续编辑</Text> : null}
      </PressableDebounce>
    </FieldWrapper>
  );
}

const styles = StyleSheet.create({
  card: { padding: rpx(28), borderRadius: rpx(RADII.card), backgroundColor: COLORS.panel },
  empty: { alignItems: 'center', gap: rpx(16), paddingVertical: rpx(44) },
  copywriting: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(44), color: COLORS.softText },
  draft: { marginTop: rpx(12), fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), color: COLORS.accent },
  hint: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38), color: COLORS.dimText },
});
