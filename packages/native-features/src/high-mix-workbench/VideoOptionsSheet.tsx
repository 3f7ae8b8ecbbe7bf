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
  /** Shown, not chosen: it follows from the story. */
  duration: HighMixPageConfig['duration'];
  onConfirm: (options: VideoOptions) => void;
};

/** How sharp the finished videos are, and how many. */
export function VideoOptionsSheet({
  ref,
  resolutionOptions,
  countOptions,
  duration,
  resolution,
  count,
  onConfirm,
}: VideoOptionsSheetProps) {
  const [chosen, setChosen] = useState({ resolution, count });
  return (
    <OptionSheet
      ref={ref}
      title="参数设置"
      contentContainerStyle={styles.sheet}
      onOpen={() => setChosen({ resolution, count })}
      onConfirm={() => onConfirm(chosen)}
    >
      <ScrollView showsVerticalScrollIndicator={false} style={styles.sections} contentContainerStyle={styles.content}>
        <Numbers
          title="分辨率"
          unit="P"
          options={resolutionOptions}
          chosen={chosen.resolution}
          onChoose={(next) => setChosen({ ...chosen, resolution: next })}
        />
        {duration ? (
          <View>
            <Text style={styles.title}>时长</Text>
            <View style={[styles.box, styles.chosenBox, styles.duration]}>
              <Text style={[styles.option, styles.chosenOption]}>{duration.name}</Text>
            </View>
            <Text style={styles.description}>{duration.description}</Text>
          </View>
        ) : null}
        <Numbers
          title="数量"
          unit="条"
          options={countOptions}
          chosen={chosen.count}
          onChoose={(next) => setChosen({ ...chosen, count: next })}
        />
      </ScrollView>
    </OptionSheet>
  );
}

type NumbersProps = {
  title: string;
  unit: string;
  options: readonly number[];
  chosen: number;
  onChoose: (option: number) => void;
};

const Numbers = ({ title, unit, options, chosen, onChoose }: NumbersProps) => (
  <View>
    <Text style={styles.title}>{title}</Text>
    <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.boxes}>
      {options.map((option) => {
        const isChosen = option === chosen;
        return (
          <PressableDebounce
            key={option}
            accessibilityRole="radio"
            aria-checked={isChosen}
            style={[styles.box, isChosen && styles.chosenBox]}
            onPress={() => onChoose(option)}
          >
            <Text style={[styles.option, isChosen && styles.chosenOption]}>{`${option}${unit}`}</Text>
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
  chosenBox: { borderColor: COLORS.text },
  duration: { alignSelf: 'flex-start', minWidth: rpx(320) },
  option: { fontSize: rpx(TEXT_SIZES.body), color: COLORS.quietText },
  chosenOption: { fontWeight: 'bold', color: COLORS.text },
  description: {
    paddingTop: rpx(16),
    fontSize: rpx(TEXT_SIZES.note),
    lineHeight: rpx(36),
    color: COLORS.quietText,
  },
});
