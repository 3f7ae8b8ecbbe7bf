import { StyleSheet, View } from 'react-native';
import { AudioPlaying } from '../../components/audio/AudioPlaying';
import { MusicNoteIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { useNativeFeaturesTheme } from '../../core/config';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { sheetRpx } from './sheetRpx';
import { UseButton } from './UseButton';

type TrackRowProps = {
  name: string;
  isUsed: boolean;
  isPlaying: boolean;
  /** Undefined if the track has no sample. */
  onListen?: () => void;
  onPause: () => void;
  onUse: () => void;
};

export function TrackRow({ name, isUsed, isPlaying, onListen, onPause, onUse }: TrackRowProps) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  const color = isUsed ? primaryTextColor : COLORS.quietText;
  return (
    <View style={styles.row}>
      <MusicNoteIcon width={sheetRpx(40)} height={sheetRpx(40)} color={color} />
      <Text numberOfLines={1} style={[styles.name, { color }]}>
        {name}
      </Text>
      {onListen ? (
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel={`${isPlaying ? '暂停' : '试听'}${name}`}
          hitSlop={sheetRpx(20)}
          style={styles.sample}
          onPress={isPlaying ? onPause : onListen}
        >
          {isPlaying ? <AudioPlaying color={primaryTextColor} /> : null}
          <Text style={[styles.sampleText, isPlaying && { color: primaryTextColor }]}>
            {isPlaying ? '暂停' : '试听'}
          </Text>
        </PressableDebounce>
      ) : null}
      <UseButton isUsed={isUsed} onUse={onUse} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: sheetRpx(16) },
  name: { flex: 1, fontSize: sheetRpx(TEXT_SIZES.body) },
  sample: { flexDirection: 'row', alignItems: 'center', gap: sheetRpx(12), marginRight: sheetRpx(24) },
  sampleText: { fontSize: sheetRpx(TEXT_SIZES.small), color: COLORS.text },
});
