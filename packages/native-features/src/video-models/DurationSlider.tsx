import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomSlider } from '../components/slider/CustomSlider';
import { Text } from '../components/Text';
import { ACCENTS, COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { DurationTicks } from './DurationTicks';
import { usePreserveManualDuration } from './manualDuration';
import { type DurationRange, snapVideoDuration, toSeconds } from './videoModels';

const ACCENT = ACCENTS.video;
const THUMB_SIZE = rpx(32);

type DurationSliderProps = { range: DurationRange; chosen: string; onSelect: (duration: string) => void };

/** A duration within a range. Only the one on which the user lets go counts. */
export function DurationSlider({ range, chosen, onSelect }: DurationSliderProps) {
  const hasRuler = usePreserveManualDuration();
  const [held, setHeld] = useState<number | null>(null);
  const { min, max, step } = range;
  const seconds = held ?? snapVideoDuration(toSeconds(chosen), range);

  function slide(position: number) {
    const next = snapVideoDuration(position, range);
    if (next === seconds) return;
    // Not every phone can.
    if (hasRuler) impactAsync(ImpactFeedbackStyle.Medium).catch(() => {});
    setHeld(next);
  }
  function letGo(position: number) {
    const next = snapVideoDuration(position, range);
    setHeld(null);
    // A finger that scrolls the sheet lets go of the slider too.
    if (held !== null || next !== seconds) onSelect(String(next));
  }

  return (
    <View>
      <View style={[styles.row, hasRuler && styles.spread]}>
        <Text style={styles.title}>时长</Text>
        <Text style={styles.title}>已选{seconds}s</Text>
      </View>
      <View style={styles.slider}>
        <CustomSlider
          ruler={hasRuler}
          accessibilityLabel="视频时长"
          value={seconds}
          minimumValue={min}
          maximumValue={max}
          step={step}
          disabled={min === max}
          minimumTrackTintColor={ACCENT}
          maximumTrackTintColor="#474C56"
          thumbStyle={{ width: THUMB_SIZE }}
          onValueChange={slide}
          onSlidingComplete={letGo}
        />
      </View>
      {hasRuler ? (
        <DurationTicks range={range} seconds={seconds} passedColor={ACCENT} />
      ) : (
        <View style={[styles.row, styles.spread]}>
          <Text style={styles.end}>{min}s</Text>
          <Text style={styles.end}>{max}s</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: rpx(18) },
  spread: { justifyContent: 'space-between' },
  title: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), color: '#CAD3D6' },
  // The track's ends, not the thumb's, stand on the edges of the text.
  slider: { height: rpx(72), marginTop: rpx(8), marginHorizontal: -THUMB_SIZE / 2 },
  end: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), color: COLORS.dimText },
});
