import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import { StyleSheet, View } from 'react-native';
import { LoadFailed } from '../../components/LoadFailed';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Slider } from '../../components/slider/Slider';
import { Text } from '../../components/Text';
import { useNativeFeaturesTheme } from '../../core/config';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';
import { toClockTime } from '../../core/time';
import { useSound } from './useSound';

/** Plays a sound and shows where in it the user is. */
export function AudioPlayer({ audioUrl }: { audioUrl: string }) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  const { position, duration, isPlaying, ...sound } = useSound(audioUrl);
  if (sound.hasFailed) return <LoadFailed isSection title="音频没有加载出来" onRetry={sound.reload} />;
  const Icon = isPlaying ? Pause : Play;
  return (
    <View style={styles.player}>
      <View style={styles.row}>
        <Text style={styles.time}>{toClockTime(position)}</Text>
        <View style={styles.slider}>
          <Slider
            value={position}
            range={{ minimumValue: 0, maximumValue: duration, step: 0 }}
            disabled={duration === 0}
            onSlidingStart={sound.beginSeek}
            onValueChange={sound.moveSeek}
            onSlidingComplete={sound.completeSeek}
            trackHeight={rpx(8)}
            filledColor={primaryTextColor}
            restColor={COLORS.line}
            thumbSize={rpx(28)}
            thumbColor={COLORS.text}
            accessibilityLabel="播放进度"
            aria-valuetext={`${toClockTime(position)} / ${toClockTime(duration)}`}
          />
        </View>
        <Text style={styles.time}>{toClockTime(duration)}</Text>
      </View>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={isPlaying ? '暂停' : '播放'}
        disabled={duration === 0}
        style={[styles.play, duration === 0 && styles.waiting]}
        onPress={sound.togglePlay}
      >
        <Icon size={rpx(44)} color={COLORS.text} fill={COLORS.text} />
      </PressableDebounce>
    </View>
  );
}

const styles = StyleSheet.create({
  player: { alignItems: 'center', gap: rpx(24), paddingTop: rpx(16) },
  row: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: rpx(16) },
  slider: { flex: 1 },
  time: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), fontVariant: ['tabular-nums'] },
  play: {
    width: rpx(96),
    height: rpx(96),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.chosen,
  },
  waiting: { opacity: 0.5 },
});
