import { Picture } from 'platform/src/picture/Picture';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import selectedBackground from '../../assets/images/bg_dubbing.png';
import { AudioPlaying } from '../../components/audio/AudioPlaying';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { getDialogsConfig } from '../../core/config';
import { ACCENTS, COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { getAccentColor } from '../accentColor';
import { sheetRpx } from './sheetRpx';

/** The appearance of the selected voice. By default that of the host app's dialogs. */
export type VoiceSelection = { background?: ImageSourcePropType; textColor?: string };

type VoiceCellProps = {
  name: string;
  isSelected: boolean;
  isPlaying: boolean;
  selection?: VoiceSelection;
  onPress: () => void;
};

export function VoiceCell({ name, isSelected, isPlaying, selection, onPress }: VoiceCellProps) {
  const { dubbingSelectedBackgroundSource = selectedBackground } = getDialogsConfig();
  const accentColor = getAccentColor(ACCENTS.voice);
  const background = selection?.background ?? dubbingSelectedBackgroundSource;
  return (
    <PressableDebounce
      accessibilityRole="radio"
      aria-checked={isSelected}
      disabled={isSelected}
      style={[styles.cell, isSelected && !background && { borderWidth: 1, borderColor: accentColor }]}
      onPress={onPress}
    >
      {isSelected && background ? <Picture source={background} contentFit="fill" /> : null}
      <Text
        numberOfLines={1}
        style={[styles.name, isSelected && selection?.textColor ? { color: selection.textColor } : null]}
      >
        {name}
      </Text>
      {isSelected && isPlaying ? (
        <View style={styles.bars}>
          <AudioPlaying color={accentColor} minHeight={sheetRpx(4)} maxHeight={sheetRpx(14)} />
        </View>
      ) : null}
    </PressableDebounce>
  );
}

const styles = StyleSheet.create({
  cell: {
    width: '100%',
    height: sheetRpx(72),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: sheetRpx(16),
    borderRadius: sheetRpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  name: { fontSize: sheetRpx(TEXT_SIZES.small), color: COLORS.text },
  bars: { position: 'absolute', right: sheetRpx(14), bottom: sheetRpx(10) },
});
