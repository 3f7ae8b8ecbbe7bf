import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { type Ref, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { PressableDebounce } from '../../components/PressableDebounce';
import { BottomSheet } from '../../components/sheets/BottomSheet';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';
import { Text } from '../../components/Text';
import { Warning } from '../../components/Warning';
import { getConfig } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { useStory } from '../storyStore';
import { textLimitError } from '../storyTextLimits';
import { useKeywordSuggestions } from './useKeywordSuggestions';

/** Recommends keywords for a life story. */
export function KeywordSheet({ ref }: { ref?: Ref<SheetHandle> }) {
  const { config, update } = useStory();
  const [isOpen, setOpen] = useState(false);
  const { items, isGenerating, problem, generate } = useKeywordSuggestions(isOpen);
  const appearance = getConfig().aiStory?.keywordAppearance;
  const { sheet, hide } = useForwardedSheet(ref, () => setOpen(true));

  function select(keyword: string) {
    const limitProblem =
      config.life_copy_config && textLimitError(keyword, config.life_copy_config.keyword_limit, '关键词');
    if (limitProblem) return showToast(limitProblem);
    update({ keyword });
    hide();
  }

  return (
    <BottomSheet ref={sheet} title="AI生成关键词" onHide={() => setOpen(false)}>
      <ScrollView showsVerticalScrollIndicator={false} style={styles.body} contentContainerStyle={styles.rows}>
        <Text style={styles.intro}>为你推荐人生主题</Text>
        {items.map(({ keyword }, index) => (
          <PressableDebounce
            key={keyword}
            accessibilityRole="button"
            style={styles.row}
            onPress={() => select(keyword)}
          >
            <Text
              style={[styles.badge, { color: appearance?.badgeColor, backgroundColor: appearance?.badgeBackground }]}
            >
              {String(index + 1).padStart(2, '0')}
            </Text>
            <Text style={styles.keyword}>{keyword}</Text>
          </PressableDebounce>
        ))}
        {items.length === 0 && isGenerating ? (
          <ActivityIndicator color={COLORS.highlight} style={styles.spinner} />
        ) : null}
        {problem && !isGenerating ? <Warning text={problem} /> : null}
      </ScrollView>
      <View style={styles.footer}>
        <LinearButton
          width="100%"
          colors={appearance?.gradient}
          disabled={isGenerating}
          onPress={generate}
          renderRight={() => (
            <View style={styles.action}>
              {isGenerating ? null : <RefreshCw size={rpx(32)} color={COLORS.text} />}
              <Text style={[styles.actionText, isGenerating && styles.disabledText]}>
                {isGenerating ? '生成中…' : '换一批'}
              </Text>
            </View>
          )}
        />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  body: { flexGrow: 0, flexShrink: 1 },
  rows: { minHeight: rpx(560), gap: rpx(16), paddingHorizontal: rpx(30), paddingBottom: rpx(20) },
  intro: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38) },
  row: {
    minHeight: rpx(84),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(20),
    padding: rpx(20),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: rpx(12),
    borderRadius: rpx(RADII.badge),
    color: COLORS.softText,
    backgroundColor: COLORS.selected,
    fontSize: rpx(TEXT_SIZES.note),
    lineHeight: rpx(40),
  },
  keyword: { flex: 1, color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40) },
  spinner: { flexGrow: 1 },
  footer: { paddingHorizontal: rpx(30), paddingVertical: rpx(20) },
  action: { flexDirection: 'row', alignItems: 'center', gap: rpx(12) },
  actionText: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.heading), fontWeight: 'bold' },
  disabledText: { color: COLORS.dimText },
});
