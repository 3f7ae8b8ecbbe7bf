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

type DurationSliderProps = { range: DurationRange; selected: string; onSelect: (duration: string) => void };

/** Selects a duration from a range when the user releases the thumb. */
export function DurationSlider({ range, selected, onSelect }: DurationSliderProps) {
  const hasRuler = usePreserveManualDuration();
  const [draggedSeconds, setDraggedSeconds] = useState<number | null>(null);
  const { min, max, step } = range;
  const seconds = draggedSeconds ?? snapVideoDuration(toSeconds(selected), range);

  function handleSlide(position: number) {
    const next = snapVideoDuration(position, range);
    if (next === seconds) return;
    // Fails on phones without vibration.
    if (hasRuler) impactAsync(ImpactFeedbackStyle.Medium).catch(() => {});
    setDraggedSeconds(next);
  }
  function handleRelease(position: number) {
    const next = snapVideoDuration(position, range);
    setDraggedSeconds(null);
    // Scrolling the sheet can also release the slider, without a change.
    if (draggedSeconds !== null || next !== seconds) onSelect(String(next));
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
          onValueChange={handleSlide}
          onSlidingComplete={handleRelease}
        />
      </View>
      {hasRuler ? (
        <DurationTicks range={range} seconds={seconds} activeColor={ACCENT} />
      ) : (
        <View style={[styles.row, styles.spread]}>
          <Text style={styles.limit}>{min}s</Text>
          <Text style={styles.limit}>{max}s</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: rpx(18) },
  spread: { justifyContent: 'space-between' },
  title: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), color: '#CAD3D6' },
  // Aligns the ends of the track with the text: the slider has room for half a thumb at each end.
  slider: { height: rpx(72), marginTop: rpx(8), marginHorizontal: -THUMB_SIZE / 2 },
  limit: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), color: COLORS.dimText },
});
