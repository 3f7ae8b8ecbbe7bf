import { type Ref, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import type { HighMixPageConfig } from '../core/api/creationConfigApi';
import type { SheetHandle } from '../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { OptionSheet } from '../creation-settings/sheets/OptionSheet';

type VideoOptions = { resolution: number; count: number };

type VideoOptionsSheetProps = VideoOptions & {
  ref?: Ref<SheetHandle>;
  resolutionOptions: readonly number[];
  countOptions: readonly number[];
  /** Only shown, as the duration depends on the story. */
  duration: HighMixPageConfig['duration'];
  onConfirm: (options: VideoOptions) => void;
};

/** The resolution and the number of the videos to create. */
export function VideoOptionsSheet({
  ref,
  resolutionOptions,
  countOptions,
  duration,
  resolution,
  count,
  onConfirm,
}: VideoOptionsSheetProps) {
  const [selected, setSelected] = useState({ resolution, count });
  return (
    <OptionSheet
      ref={ref}
      title="参数设置"
      contentContainerStyle={styles.sheet}
      onOpen={() => setSelected({ resolution, count })}
      onConfirm={() => onConfirm(selected)}
    >
      <ScrollView showsVerticalScrollIndicator={false} style={styles.sections} contentContainerStyle={styles.content}>
        <NumberOptions
          title="分辨率"
          unit="P"
          options={resolutionOptions}
          selected={selected.resolution}
          onSelect={(next) => setSelected({ ...selected, resolution: next })}
        />
        {duration ? (
          <View>
            <Text style={styles.title}>时长</Text>
            <View style={[styles.box, styles.selectedBox, styles.duration]}>
              <Text style={[styles.option, styles.selectedOption]}>{duration.name}</Text>
            </View>
            <Text style={styles.description}>{duration.description}</Text>
          </View>
        ) : null}
        <NumberOptions
          title="数量"
          unit="条"
          options={countOptions}
          selected={selected.count}
          onSelect={(next) => setSelected({ ...selected, count: next })}
        />
      </ScrollView>
    </OptionSheet>
  );
}

type NumberOptionsProps = {
  title: string;
  unit: string;
  options: readonly number[];
  selected: number;
  onSelect: (option: number) => void;
};

const NumberOptions = ({ title, unit, options, selected, onSelect }: NumberOptionsProps) => (
  <View>
    <Text style={styles.title}>{title}</Text>
    <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.boxes}>
      {options.map((option) => {
        const isSelected = option === selected;
        return (
          <PressableDebounce
            key={option}
            accessibilityRole="radio"
            aria-checked={isSelected}
            style={[styles.box, isSelected && styles.selectedBox]}
            onPress={() => onSelect(option)}
          >
            <Text style={[styles.option, isSelected && styles.selectedOption]}>{`${option}${unit}`}</Text>
          </PressableDebounce>
        );
      })}
    </View>
  </View>
);

const styles = StyleSheet.create({
  sheet: { maxHeight: '78%' },
  sections: { flexGrow: 0, flexShrink: 1 },
  content: { gap: rpx(40), paddingHorizontal: rpx(40) },
  title: { paddingBottom: rpx(20), fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), color: COLORS.text },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(20) },
  box: {
    minWidth: rpx(150),
    height: rpx(80),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(24),
    borderRadius: rpx(RADII.card),
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: COLORS.raised,
  },
  selectedBox: { borderColor: COLORS.text },
  duration: { alignSelf: 'flex-start', minWidth: rpx(320) },
  option: { fontSize: rpx(TEXT_SIZES.body), color: COLORS.quietText },
  selectedOption: { fontWeight: 'bold', color: COLORS.text },
  description: {
    paddingTop: rpx(16),
    fontSize: rpx(TEXT_SIZES.note),
    lineHeight: rpx(36),
    color: COLORS.quietText,
  },
});
