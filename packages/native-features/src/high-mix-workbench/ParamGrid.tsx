/*
 * Draws the settings of a task as rows of two cards, each with a current value above its label.
 * Most cards take their text from `describeField` and report a press to the parent, which opens
 * the right sheet. The `deduplication` field differs: its modal wraps the card and supplies both
 * the summary and the press handler, so it bypasses `state` and `onFieldPress`. The grid itself
 * holds no state.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import type { HighMixPageConfig } from '../core/api/creationConfigApi';
import { chunkIntoRows } from '../core/theme/chunkIntoRows';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { DeduplicationV2SettingsModal } from '../creation-settings/packaging/DeduplicationV2SettingsModal';
import type { HighMixForm } from './highMixForm';
import { describeField, type HighMixField } from './settingsFields';

/**
 * A row with a single field is completed by an empty column, so that its card doesn't stretch over
 * the full width.
 */
const COLUMNS = 2;

/**
 * The key of the packaging modal contains `taskType`, so a change of task type mounts a new modal
 * and no component state carries over from the former type.
 */
type ParamGridProps = {
  fields: readonly HighMixField[];
  config: HighMixPageConfig;
  state: HighMixForm;
  /**
   * Called for fields with `hasOptions`. For the others `onUnavailable` runs instead, or nothing
   * if the parent didn't pass it.
   */
  onFieldPress: (field: HighMixField) => void;
  /** Called for a field without options. */
  onUnavailable?: () => void;
  /** For the packaging field, which stores its own selection. */
  packagingSettings: Pick<
    ComponentProps<typeof DeduplicationV2SettingsModal>,
    'ref' | 'resource' | 'taskType' | 'onReload'
  >;
};

/** The settings of a task, as cards with their current values. */
export const ParamGrid = ({
  fields,
  config,
  state,
  onFieldPress,
  onUnavailable,
  packagingSettings,
}: ParamGridProps) => (
  <View style={styles.grid}>
    {chunkIntoRows(fields, COLUMNS).map((row) => (
      <View key={row[0]?.name} accessibilityLabel="参数行" style={styles.row}>
        {row.map((field) =>
          field.name === 'deduplication' ? (
            <DeduplicationV2SettingsModal
              key={`${field.name}-${packagingSettings.taskType}`}
              {...packagingSettings}
              renderTrigger={({ summary, onPress }) => (
                <ParamCard label={field.label} value={summary} onPress={onPress} />
              )}
            />
          ) : (
            <ParamCard
              key={field.name}
              label={field.label}
              value={describeField(field, state, config)}
              onPress={() => (field.hasOptions ? onFieldPress(field) : onUnavailable?.())}
            />
          ),
        )}
        {row.length < COLUMNS ? <View style={styles.column} /> : null}
      </View>
    ))}
  </View>
);

/**
 * `value` is both shown and read out after the label, so a screen reader user hears the current
 * setting without opening it.
 */
type ParamCardProps = { label: string; value: string; onPress: () => void };

/**
 * Value and label are each cut to one line, which keeps the two cards of a row equally high even
 * with a long value.
 */
const ParamCard = ({ label, value, onPress }: ParamCardProps) => (
  <PressableDebounce
    accessibilityRole="button"
    accessibilityLabel={`${label}：${value}`}
    style={[styles.column, styles.card]}
    onPress={onPress}
  >
    <Text numberOfLines={1} style={styles.value}>
      {value}
    </Text>
    <Text numberOfLines={1} style={styles.label}>
      {label} ›
    </Text>
  </PressableDebounce>
);

/**
 * A card combines `column` and `card`, while the filler has `column` alone. A style that affects
 * the width belongs in `column`, or the two halves of an incomplete row would differ.
 */
const styles = StyleSheet.create({
  grid: { gap: rpx(16) },
  row: { flexDirection: 'row', gap: rpx(16) },
  // The padding is here, so that an empty column is as wide as a card.
  column: { flex: 1, paddingHorizontal: rpx(20) },
  card: {
    gap: rpx(8),
    paddingVertical: rpx(24),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.panel,
  },
  value: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), fontWeight: 'bold', color: COLORS.text },
  label: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36), color: COLORS.quietText },
});
