import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type AudioPlayerRowProps = {
  /** For the label of the play button. */
  name: string;
  title: string;
  note?: string;
  isPlaying: boolean;
  onTogglePlay: () => void;
  /** At the end of the row. */
  children?: ReactNode;
};

/** An audio file with a button to play it. */
export function AudioPlayerRow({ name, title, note, isPlaying, onTogglePlay, children }: AudioPlayerRowProps) {
  const Icon = isPlaying ? Pause : Play;
  return (
    <View style={styles.row}>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={isPlaying ? '停止播放' : `播放${name}`}
        hitSlop={rpx(16)}
        style={styles.play}
        onPress={onTogglePlay}
      >
        <Icon size={rpx(32)} color={COLORS.text} fill={COLORS.text} />
      </PressableDebounce>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {note ? <Text style={styles.note}>{note}</Text> : null}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: rpx(124), flexDirection: 'row', alignItems: 'center', gap: rpx(20) },
  play: {
    width: rpx(64),
    height: rpx(64),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.raised,
  },
  texts: { flex: 1, gap: rpx(4) },
  title: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), fontWeight: 'bold', color: COLORS.text },
  note: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34), color: COLORS.quietText },
});
