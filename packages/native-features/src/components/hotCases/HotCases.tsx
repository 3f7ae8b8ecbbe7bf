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

/** What every example has, whatever the tool calls its fields. */
type HotCase = { cover_url: string; label: string };
export type CaseCategory<Case> = { name: string; cases: readonly Case[] };
/** Whether the user folded the cases away, as the device remembers it. */
export type FoldMemory = { read: () => boolean; write: (isFolded: boolean) => void };

type HotCasesProps<Case> = {
  /** Undefined while they load: what lies below keeps its place. */
  categories?: readonly CaseCategory<Case>[];
  /** The user chooses among categories. Without them there is one, which needs no name. */
  hasCategories?: boolean;
  hint?: string;
  /** Without it the cases can't be folded away. */
  fold?: FoldMemory;
  /** Told also to whoever has folded the cases away: with them came other things to choose. */
  hasFailed?: boolean;
  error?: unknown;
  onRetry?: () => void;
  /** In design units. */
  cardSize?: CaseSize;
  onCasePress: (example: Case) => void;
};

const CARD_SIZE = { width: 140, height: 172 };
const PLACEHOLDERS = [0, 1, 2, 3, 4];

/** Finished videos to start from. */
export function HotCases<Case extends HotCase>({
  categories,
  hasCategories = false,
  hint,
  fold,
  hasFailed = false,
  error,
  onRetry,
  cardSize = CARD_SIZE,
  onCasePress,
}: HotCasesProps<Case>) {
  const [isFolded, setFolded] = useState(() => fold?.read() ?? false);
  const [place, setPlace] = useState(0);
  const cases = (categories?.[place] ?? categories?.[0])?.cases ?? [];
  const press = useStableCallback((card: number) => {
    const example = cases[card];
    if (example) onCasePress(example);
  });

  function toggle() {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    fold?.write(!isFolded);
    setFolded(!isFolded);
  }

  const Arrow = isFolded ? ChevronDown : ChevronUp;
  return (
    <View style={styles.block}>
      <PressableDebounce
        disabled={!fold}
        accessibilityRole={fold && 'button'}
        accessibilityLabel={fold && (isFolded ? '展开热门案例' : '收起热门案例')}
        onPress={toggle}
      >
        <BlockHeading icon={Flame} title="热门案例">
          {fold ? <Arrow size={rpx(34)} color={COLORS.quietText} /> : null}
        </BlockHeading>
      </PressableDebounce>
      {isFolded && !hasFailed ? null : (
        <>
          {hint ? <Text style={styles.hint}>{hint}</Text> : null}
          {hasFailed && onRetry ? (
            <LoadFailed isSection error={error} onRetry={onRetry} />
          ) : (
            <>
              {hasCategories ? (
                <TopicTags
                  tags={categories?.map(({ name }, id) => ({ id, name }))}
                  selectedId={place}
                  onTagPress={({ id }) => setPlace(id)}
                />
              ) : null}
              {categories ? null : <Placeholders size={cardSize} />}
              {/* Another category starts at its first card. */}
              {cases.length > 0 ? <CaseStrip key={place} cases={cases} size={cardSize} onPress={press} /> : null}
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
    {PLACEHOLDERS.map((place) => (
      <View key={place} style={[styles.placeholder, { width: rpx(size.width), height: rpx(size.height) }]} />
    ))}
  </HorizontalScroll>
);

type CaseStripProps = { cases: readonly HotCase[]; size: CaseSize; onPress: (card: number) => void };

/** There may be hundreds. */
const CaseStrip = ({ cases, size, onPress }: CaseStripProps) => (
  <FlatList
    horizontal
    data={cases}
    keyExtractor={(_example, card) => String(card)}
    renderItem={({ item, index }) => (
      <View style={styles.place}>
        <CaseCard coverUrl={item.cover_url} label={item.label} size={size} onPress={() => onPress(index)} />
      </View>
    )}
    initialNumToRender={6}
    windowSize={5}
    // A press counts at once, even while something is typed below.
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    style={styles.strip}
    contentContainerStyle={styles.cards}
  />
);

const SIDE = rpx(30);
const GAP = rpx(16);

const styles = StyleSheet.create({
  block: { gap: rpx(16) },
  hint: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), color: COLORS.quietText },
  // The cards come in from the edge of the screen.
  strip: { flexGrow: 0, marginHorizontal: -SIDE },
  cards: { paddingLeft: SIDE, paddingRight: SIDE - GAP },
  place: { marginRight: GAP },
  placeholder: { borderRadius: rpx(16), backgroundColor: COLORS.panel },
});
