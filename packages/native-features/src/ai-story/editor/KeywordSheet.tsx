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
import { useKeywordSearch } from './useKeywordSearch';

/** Recommends what a life's story could be about. */
export function KeywordSheet({ ref }: { ref?: Ref<SheetHandle> }) {
  const { config, update } = useStory();
  const [isOpen, setOpen] = useState(false);
  const { items, isSearching, problem, search } = useKeywordSearch(isOpen);
  const look = getConfig().aiStory?.keywordAppearance;
  const { sheet, hide } = useForwardedSheet(ref, () => setOpen(true));

  function choose(keyword: string) {
    const refusal = config.life_copy_config && textLimitError(keyword, config.life_copy_config.keyword_limit, '关键词');
    if (refusal) return showToast(refusal);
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
            onPress={() => choose(keyword)}
          >
            <Text style={[styles.badge, { color: look?.badgeColor, backgroundColor: look?.badgeBackground }]}>
              {String(index + 1).padStart(2, '0')}
            </Text>
            <Text style={styles.keyword}>{keyword}</Text>
          </PressableDebounce>
        ))}
        {items.length === 0 && isSearching ? <ActivityIndicator color={COLORS.mark} style={styles.waiting} /> : null}
        {problem && !isSearching ? <Warning text={problem} /> : null}
      </ScrollView>
      <View style={styles.footer}>
        <LinearButton
          width="100%"
          colors={look?.gradient}
          disabled={isSearching}
          onPress={search}
          renderRight={() => (
            <View style={styles.action}>
              {isSearching ? null : <RefreshCw size={rpx(32)} color={COLORS.text} />}
              <Text style={[styles.actionText, isSearching && styles.waitingText]}>
                {isSearching ? '生成中…' : '换一批'}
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
    backgroundColor: COLORS.chosen,
    fontSize: rpx(TEXT_SIZES.note),
    lineHeight: rpx(40),
  },
  keyword: { flex: 1, color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40) },
  waiting: { flexGrow: 1 },
  footer: { paddingHorizontal: rpx(30), paddingVertical: rpx(20) },
  action: { flexDirection: 'row', alignItems: 'center', gap: rpx(12) },
  actionText: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.heading), fontWeight: 'bold' },
  waitingText: { color: COLORS.dimText },
});
