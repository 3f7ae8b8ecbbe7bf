/*
 * Shows the episodes of a drama as a grid of checkbox cells, with buttons above it for automatic
 * selection and clearing, and a count below. The selection belongs to the parent: presses go out
 * through callbacks, and `selectedPaths` comes back to decide which cells are marked. The one
 * piece of local state is which list is expanded. A long list starts with its first 14 episodes
 * and a toggle. While a selected episode is hidden behind the toggle, the toggle is highlighted
 * and the names of all selected episodes appear as text.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import type { Episode } from '../core/api/creationConfigApi';
import { useNativeFeaturesTheme } from '../core/config';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { useStableCallback } from '../core/utils/useStableCallback';
import { getEpisodeSelectionKey, MAX_EPISODE_SELECTION, MIN_EPISODE_SELECTION } from './episodes';

/** Three rows, together with the cell that shows the other episodes. */
const COLLAPSED_COUNT = 14;

/** The episode's number. A file with a negative number shows its name. */
function getEpisodeName({ sort_id, file_name }: Episode, ordinal: number) {
  // A missing or zero `sort_id` falls back to the position, so `sort_id` 0 at position 5 gives 5.
  // A `sort_id` of -1 with the name " a.mp4 " gives "a.mp4". If that name is blank or missing, the
  // position is used after all.
  const number = sort_id || ordinal;
  return number > 0 ? number : file_name?.trim() || ordinal;
}

type EpisodeSelectorProps = {
  episodes: readonly Episode[];
  /**
   * Must hold keys as `getEpisodeSelectionKey` returns them, since they are compared with the key
   * of each episode.
   */
  selectedPaths: readonly string[];
  /**
   * Called for selected and unselected episodes alike. The parent has to work out whether to add
   * or remove, and to apply the limits, which are merely displayed here.
   */
  onEpisodePress: (episode: Episode) => void;
  onClear: () => void;
  onAiSelect: () => void;
};

/** Selects the episodes for a remix, in a grid of their numbers. */
export function EpisodeSelector({
  episodes,
  selectedPaths,
  onEpisodePress,
  onClear,
  onAiSelect,
}: EpisodeSelectorProps) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  // Not a boolean, so that a new list starts collapsed.
  const [expandedList, setExpandedList] = useState<readonly Episode[]>();
  // Compares array identity, not content. The parent must therefore pass the same array across
  // renders, as a fresh copy of an equal list would collapse the grid. The initial undefined
  // equals no list, so the grid starts collapsed.
  const isExpanded = expandedList === episodes;
  // Goes to the memoized cells. A handler with a new identity on each render would make all of
  // them render again.
  const handlePress = useStableCallback(onEpisodePress);
  // A set keeps each lookup cheap, as every render tests the episodes one by one.
  const selected = new Set(selectedPaths);
  const isSelected = (episode: Episode) => selected.has(getEpisodeSelectionKey(episode));
  // Runs over the whole list, not just the visible part, and passes the same position counted from
  // 1 as the cells do. The names in the text therefore match those in the grid.
  const selectedNames = episodes.flatMap((episode, index) =>
    isSelected(episode) ? [getEpisodeName(episode, index + 1)] : [],
  );
  // With 20 episodes, this checks positions 15 to 20. A list of 14 or fewer has nothing beyond the
  // slice, so the result is false and no highlight or text appears.
  const hasHiddenSelection = !isExpanded && episodes.slice(COLLAPSED_COUNT).some(isSelected);

  return (
    <View>
      <View style={styles.actions}>
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel="AI选集"
          style={styles.action}
          onPress={onAiSelect}
        >
          <Text style={[styles.actionText, { color: primaryTextColor }]}>AI 选集</Text>
        </PressableDebounce>
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel="清空选集"
          style={styles.action}
          onPress={onClear}
        >
          <Text style={styles.actionText}>清空</Text>
        </PressableDebounce>
      </View>
      <View accessibilityLabel="选择参与混剪的剧集" style={styles.grid}>
        {episodes.slice(0, isExpanded ? undefined : COLLAPSED_COUNT).map((episode, index) => {
          // The slice starts at the beginning of the list, so the position is the same whether
          // collapsed or expanded. As the key it is unique even if two episodes share a number or
          // a file name.
          const ordinal = index + 1;
          return (
            <EpisodeCell
              key={ordinal}
              ordinal={ordinal}
              episode={episode}
              isSelected={isSelected(episode)}
              onPress={handlePress}
            />
          );
        })}
        {episodes.length > COLLAPSED_COUNT ? (
          <PressableDebounce
            accessibilityRole="button"
            accessibilityLabel={isExpanded ? '收起剧集' : '展开全部剧集'}
            style={styles.pressArea}
            onPress={() => setExpandedList(isExpanded ? undefined : episodes)}
          >
            <View
              style={[
                styles.cell,
                styles.toggle,
                hasHiddenSelection && [styles.selected, { borderColor: primaryTextColor }],
              ]}
            >
              <Text style={styles.toggleText}>{isExpanded ? '收起' : '更多'}</Text>
              {isExpanded ? (
                <ChevronUp size={rpx(28)} color={COLORS.quietText} />
              ) : (
                <ChevronDown size={rpx(28)} color={COLORS.quietText} />
              )}
            </View>
          </PressableDebounce>
        ) : null}
      </View>
      <View style={styles.status}>
        <Text style={styles.statusText}>
          已选 <Text style={[styles.count, { color: primaryTextColor }]}>{selectedPaths.length}</Text> /{' '}
          {MAX_EPISODE_SELECTION} 集
        </Text>
        <Text style={styles.statusText}>至少选择 {MIN_EPISODE_SELECTION} 集</Text>
      </View>
      {hasHiddenSelection ? (
        <Text numberOfLines={4} style={styles.statusText}>
          所选剧集：{selectedNames.join('、')}
        </Text>
      ) : null}
    </View>
  );
}

type EpisodeCellProps = {
  episode: Episode;
  /** Position in the list, counted from 1. */
  ordinal: number;
  isSelected: boolean;
  /**
   * Takes the episode as an argument, so that one function can serve all cells.
   */
  onPress: (episode: Episode) => void;
};

/** Memoized, as a drama can have a hundred episodes and a press changes only one cell. */
const EpisodeCell = memo(function EpisodeCell({ episode, ordinal, isSelected, onPress }: EpisodeCellProps) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  const name = getEpisodeName(episode, ordinal);
  // The type tells a number from a file name. A number is read out as an episode number, while a
  // file name is read as it is and set in the smaller `fileName` size.
  const isNumbered = typeof name === 'number';
  return (
    <PressableDebounce
      accessibilityRole="checkbox"
      accessibilityLabel={isNumbered ? `选择第${name}集` : `选择${name}`}
      aria-checked={isSelected}
      style={styles.pressArea}
      onPress={() => onPress(episode)}
    >
      <View style={[styles.cell, isSelected && [styles.selected, { borderColor: primaryTextColor }]]}>
        <Text
          numberOfLines={1}
          ellipsizeMode="middle"
          style={[
            styles.number,
            !isNumbered && styles.fileName,
            isSelected && [styles.selectedNumber, { color: primaryTextColor }],
          ]}
        >
          {name}
        </Text>
      </View>
    </PressableDebounce>
  );
});

/**
 * At a width of 20%, five cells fit in a row, so 14 episodes and the toggle fill three rows. The
 * negative margin of `grid` cancels the padding of the outer cells, which aligns them with the
 * edges of the section. `cell` has a transparent border from the start, so that selecting it
 * changes a color and doesn't move the content.
 */
const styles = StyleSheet.create({
  actions: { flexDirection: 'row', justifyContent: 'flex-end', marginRight: -rpx(16) },
  action: { height: rpx(80), justifyContent: 'center', paddingHorizontal: rpx(16) },
  actionText: { fontSize: rpx(TEXT_SIZES.body), color: COLORS.quietText },
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -rpx(8) },
  // Padding instead of gaps, so that a press between two cells still selects one.
  pressArea: { width: '20%', padding: rpx(8) },
  cell: {
    height: rpx(80),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(8),
    borderRadius: rpx(RADII.card),
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: COLORS.raised,
  },
  selected: { backgroundColor: COLORS.page },
  number: { fontSize: rpx(TEXT_SIZES.label), fontVariant: ['tabular-nums'], color: COLORS.text },
  fileName: { fontSize: rpx(TEXT_SIZES.badge) },
  selectedNumber: { fontWeight: 'bold' },
  toggle: { flexDirection: 'row', gap: rpx(4) },
  toggleText: { fontSize: rpx(TEXT_SIZES.small), color: COLORS.quietText },
  status: { flexDirection: 'row', justifyContent: 'space-between', paddingTop: rpx(28) },
  statusText: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36), color: COLORS.quietText },
  count: { fontWeight: 'bold' },
});
