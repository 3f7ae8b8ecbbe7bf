/*
 * Offers a choice of one style in rows of two cells, under a heading with a help button. The
 * selected value lives in the parent: a press on a cell reports its `value` through `onSelect`,
 * and the mark moves when the parent passes a new `selected`. The help button opens a sheet over
 * the same options through a ref, and a link in that sheet calls `openStyleVideo`. Without
 * options, a placeholder cell stays in the grid and answers a press with a toast.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { HelpIcon } from '../components/icons';
import { getGradientStops } from '../components/LinearButton';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import type { EditingTechniqueItem } from '../core/api/creationConfigApi';
import { useNativeFeaturesTheme } from '../core/config';
import type { SheetHandle } from '../core/config.types';
import { chunkIntoRows } from '../core/theme/chunkIntoRows';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { EditingStyleHelpSheet } from './EditingStyleHelpSheet';
import { openStyleVideo } from './helpPages';
import { showNoOptionsToast } from './SettingSheets';

/**
 * A row with fewer cells than this gets an empty column as filler, so a single cell keeps half the
 * width instead of stretching over the whole row.
 */
const COLUMNS = 2;

type EditingStylesProps = {
  /**
   * Serves as the visible heading and also as the accessibility label of the radio group.
   */
  title: string;
  options: readonly EditingTechniqueItem[];
  /** The `value` of the selected style. */
  selected: string;
  onSelect: (value: string) => void;
};

/** The style in which the service edits or narrates the drama. */
export function EditingStyles({ title, options, selected, onSelect }: EditingStylesProps) {
  // Null until the sheet has mounted, which is why the help button calls `show` with `?.`.
  const helpSheet = useRef<SheetHandle>(null);
  return (
    <View>
      <View style={styles.heading}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel="查看剪辑风格说明"
          hitSlop={rpx(18)}
          onPress={() => helpSheet.current?.show()}
        >
          <HelpIcon width={rpx(32)} height={rpx(32)} color={COLORS.quietText} />
        </PressableDebounce>
      </View>
      <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.grid}>
        {chunkIntoRows(options, COLUMNS).map((row) => (
          <View key={row[0]?.value} style={styles.row}>
            {row.map(({ name, value }) => (
              <StyleCell key={value} name={name} isSelected={value === selected} onPress={() => onSelect(value)} />
            ))}
            {row.length < COLUMNS ? <View style={styles.column} /> : null}
          </View>
        ))}
        {options.length === 0 ? (
          <View style={styles.row}>
            <StyleCell name="暂无配置" onPress={showNoOptionsToast} />
            <View style={styles.column} />
          </View>
        ) : null}
      </View>
      <EditingStyleHelpSheet ref={helpSheet} items={options} onCasePress={openStyleVideo} />
    </View>
  );
}

/**
 * The placeholder cell leaves `isSelected` out, which counts as false, so it is never marked.
 */
type StyleCellProps = { name: string; isSelected?: boolean; onPress: () => void };

function StyleCell({ name, isSelected = false, onPress }: StyleCellProps) {
  const { primaryGradient } = useNativeFeaturesTheme().button;
  // An unselected cell passes the panel color twice. Its inner view has that color too, so the
  // frame can't be seen. Both states share one tree, and the layout stays the same when the
  // selection moves.
  const { colors, locations } = getGradientStops(isSelected ? primaryGradient : [COLORS.panel, COLORS.panel]);
  return (
    <PressableDebounce accessibilityRole="radio" aria-checked={isSelected} style={styles.column} onPress={onPress}>
      <LinearGradient
        colors={colors}
        locations={locations}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={styles.frame}
      >
        <View style={styles.cell}>
          <Text numberOfLines={1} style={[styles.name, isSelected && styles.selectedName]}>
            {name}
          </Text>
        </View>
      </LinearGradient>
    </PressableDebounce>
  );
}

/**
 * The colored border is the 1.5 of padding in `frame` that the opaque `cell` leaves uncovered. The
 * inner radius is smaller by the same 1.5 to keep the two curves parallel, so change both numbers
 * together.
 */
const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: rpx(12), paddingBottom: rpx(20) },
  title: { fontSize: rpx(TEXT_SIZES.heading), fontWeight: 'bold', color: COLORS.text },
  grid: { gap: rpx(16) },
  row: { flexDirection: 'row', gap: rpx(16) },
  column: { flex: 1 },
  frame: { padding: 1.5, borderRadius: rpx(RADII.card) },
  cell: {
    height: rpx(88),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(16),
    borderRadius: rpx(RADII.card) - 1.5,
    backgroundColor: COLORS.panel,
  },
  name: { fontSize: rpx(TEXT_SIZES.body), color: COLORS.quietText },
  selectedName: { fontWeight: 'bold', color: COLORS.text },
});
