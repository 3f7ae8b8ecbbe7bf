import { StyleSheet, View } from 'react-native';
import { videoDurationMsToTime } from '../../core/texts/time';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { Slider } from '../slider/Slider';
import { Text } from '../Text';

type VideoProgressBarProps = {
  /** Milliseconds. */
  currentTime: number;
  /** Milliseconds. 0 until the video has loaded. */
  duration: number;
  onSeek: (ms: number) => void;
  onSlidingStart?: () => void;
  onSlidingComplete?: (ms: number) => void;
};

/** The control bar at the bottom of a video. */
export function VideoProgressBar({
  currentTime,
  duration,
  onSeek,
  onSlidingStart,
  onSlidingComplete,
}: VideoProgressBarProps) {
  const time = videoDurationMsToTime(currentTime);
  const total = videoDurationMsToTime(duration);
  return (
    <View style={styles.bar}>
      <Slider
        value={currentTime}
        range={{ minimumValue: 0, maximumValue: duration, step: 0 }}
        onSlidingStart={onSlidingStart}
        onValueChange={onSeek}
        onSlidingComplete={onSlidingComplete}
        disabled={duration <= 0}
        trackHeight={rpx(6)}
        filledColor="#FFFFFF"
        restColor="rgba(255, 255, 255, 0.3)"
        thumbSize={rpx(28)}
        thumbColor="#FFFFFF"
        thumbStyle={styles.thumb}
        accessibilityLabel="播放进度"
        aria-valuetext={`${time} / ${total}`}
      />
      <View style={styles.row}>
        <Text style={styles.currentTime}>{time}</Text>
        <Text style={[styles.duration, styles.separator]}>·</Text>
        <Text style={styles.duration}>{total}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: rpx(8),
    paddingBottom: rpx(20),
    paddingHorizontal: rpx(24),
    gap: rpx(8),
    backgroundColor: COLORS.scrim,
  },
  thumb: { boxShadow: '0 1px 3px rgba(0, 0, 0, 0.3)' },
  row: { flexDirection: 'row', alignItems: 'center' },
  currentTime: {
    color: COLORS.text,
    fontSize: rpx(TEXT_SIZES.body),
    fontWeight: 'bold',
    fontVariant: ['tabular-nums'],
  },
  duration: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.body), fontVariant: ['tabular-nums'] },
  separator: { marginHorizontal: rpx(12) },
});
