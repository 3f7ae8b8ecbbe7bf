import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import Flame from 'lucide-react-native/icons/flame';
import { useState } from 'react';
import { FlatList, LayoutAnimation, StyleSheet, View } from 'react-native';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { useStableCallback } from '../../core/utils/useStableCallback';
import { BlockHeading } from '../BlockHeading';
import { HorizontalScroll } from '../HorizontalScroll';
import { LoadFailed } from '../LoadFailed';
import { PressableDebounce } from '../PressableDebounce';
import { Text } from '../Text';
import { TopicTags } from '../TopicTags';
import { CaseCard, type CaseSize } from './CaseCard';

/** The fields that the cases of all tools share. */
type HotCase = { cover_url: string; label: string };
export type CaseCategory<Case> = { name: string; cases: readonly Case[] };
/** Saves on the phone whether the user has collapsed the cases. */
export type CollapsedStorage = { read: () => boolean; write: (isCollapsed: boolean) => void };

type HotCasesProps<Case> = {
  /** Undefined while loading, which shows placeholders of the same height. */
  categories?: readonly CaseCategory<Case>[];
  /** Shows the names of the categories, to switch between them. */
  hasCategories?: boolean;
  hint?: string;
  /** Without it, the cases can't be collapsed. */
  collapsedStorage?: CollapsedStorage;
  /** Shows the error even if the cases are collapsed, as the same request loads other options of the page. */
  hasFailed?: boolean;
  error?: unknown;
  onRetry?: () => void;
  /** In design units. */
  cardSize?: CaseSize;
  onCasePress: (example: Case) => void;
};

const CARD_SIZE = { width: 140, height: 172 };
const PLACEHOLDERS = [0, 1, 2, 3, 4];

/** Example videos to start from. */
export function HotCases<Case extends HotCase>({
  categories,
  hasCategories = false,
  hint,
  collapsedStorage,
  hasFailed = false,
  error,
  onRetry,
  cardSize = CARD_SIZE,
  onCasePress,
}: HotCasesProps<Case>) {
  const [isCollapsed, setCollapsed] = useState(() => collapsedStorage?.read() ?? false);
  const [categoryIndex, setCategoryIndex] = useState(0);
  const cases = (categories?.[categoryIndex] ?? categories?.[0])?.cases ?? [];
  const press = useStableCallback((index: number) => {
    const example = cases[index];
    if (example) onCasePress(example);
  });

  function toggle() {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    collapsedStorage?.write(!isCollapsed);
    setCollapsed(!isCollapsed);
  }

  const Arrow = isCollapsed ? ChevronDown : ChevronUp;
  return (
    <View style={styles.block}>
      <PressableDebounce
        disabled={!collapsedStorage}
        accessibilityRole={collapsedStorage && 'button'}
        accessibilityLabel={collapsedStorage && (isCollapsed ? '展开热门案例' : '收起热门案例')}
        onPress={toggle}
      >
        <BlockHeading icon={Flame} title="热门案例">
          {collapsedStorage ? <Arrow size={rpx(34)} color={COLORS.quietText} /> : null}
        </BlockHeading>
      </PressableDebounce>
      {isCollapsed && !hasFailed ? null : (
        <>
          {hint ? <Text style={styles.hint}>{hint}</Text> : null}
          {hasFailed && onRetry ? (
            <LoadFailed isSection error={error} onRetry={onRetry} />
          ) : (
            <>
              {hasCategories ? (
                <TopicTags
                  tags={categories?.map(({ name }, id) => ({ id, name }))}
                  selectedId={categoryIndex}
                  onTagPress={({ id }) => setCategoryIndex(id)}
                />
              ) : null}
              {categories ? null : <Placeholders size={cardSize} />}
              {/* The key makes each category start at its first card. */}
              {cases.length > 0 ? (
                <CaseStrip key={categoryIndex} cases={cases} size={cardSize} onPress={press} />
              ) : null}
              {categories && cases.length === 0 ? <Text style={styles.hint}>暂无案例</Text> : null}
            </>
          )}
        </>
      )}
    </View>
  );
}

const Placeholders = ({ size }: { size: CaseSize }) => (
  <HorizontalScroll>
    {PLACEHOLDERS.map((index) => (
      <View key={index} style={[styles.placeholder, { width: rpx(size.width), height: rpx(size.height) }]} />
    ))}
  </HorizontalScroll>
);

type CaseStripProps = { cases: readonly HotCase[]; size: CaseSize; onPress: (index: number) => void };

/** A list that renders only visible cards, as there can be hundreds. */
const CaseStrip = ({ cases, size, onPress }: CaseStripProps) => (
  <FlatList
    horizontal
    data={cases}
    keyExtractor={(_example, index) => String(index)}
    renderItem={({ item, index }) => (
      <View style={styles.card}>
        <CaseCard coverUrl={item.cover_url} label={item.label} size={size} onPress={() => onPress(index)} />
      </View>
    )}
    initialNumToRender={6}
    windowSize={5}
    // Otherwise the first press would only close the keyboard.
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    style={styles.strip}
    contentContainerStyle={styles.cards}
  />
);

const SIDE_MARGIN = rpx(30);
const GAP = rpx(16);

const styles = StyleSheet.create({
  block: { gap: rpx(16) },
  hint: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), color: COLORS.quietText },
  // The cards scroll up to the edges of the screen.
  strip: { flexGrow: 0, marginHorizontal: -SIDE_MARGIN },
  cards: { paddingLeft: SIDE_MARGIN, paddingRight: SIDE_MARGIN - GAP },
  card: { marginRight: GAP },
  placeholder: { borderRadius: rpx(16), backgroundColor: COLORS.panel },
});
