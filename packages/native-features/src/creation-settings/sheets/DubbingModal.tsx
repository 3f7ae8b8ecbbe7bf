import isEqual from 'fast-deep-equal';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../components/CustomButton';
import { overridable } from '../../components/overrides';
import { Text } from '../../components/Text';
import type { VoiceGroup, VoiceItem } from '../../core/api/creationConfigApi';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { HALF_BUTTON_WIDTH, OptionSheet } from './OptionSheet';
import { RowList } from './RowList';
import { sheetRpx } from './sheetRpx';
import { useSamplePlayer } from './useSamplePlayer';
import { VoiceCell, type VoiceSelection } from './VoiceCell';
import { toVoiceRows } from './voiceRows';

export type SampleSheetHandle = SheetHandle & { stopAudio: () => void };

type DubbingModalProps = {
  ref?: Ref<SampleSheetHandle>;
  list?: readonly VoiceGroup[];
  value?: VoiceItem;
  selection?: VoiceSelection;
  setValue: (voice: VoiceItem) => void;
};

/** Selects the voice of a video. */
export const DubbingModal = overridable('DubbingModal', DefaultDubbingModal);

function DefaultDubbingModal({ ref, list = [], value, selection, setValue }: DubbingModalProps) {
  const sheet = useRef<SheetHandle>(null);
  const sample = useSamplePlayer();
  const [voice, setVoice] = useState(value);
  function hide() {
    sample.stop();
    sheet.current?.hide();
  }
  useImperativeHandle(ref, () => ({ show: () => sheet.current?.show(), hide, stopAudio: sample.stop }));

  function select(next: VoiceItem) {
    sample.stop();
    setVoice(next);
  }
  function toggleSample() {
    if (sample.playingId !== null) return sample.stop();
    // The URL of a voice that was selected earlier may have expired.
    const current = list.flatMap((group) => group.list).find(({ voice_id }) => voice_id === voice?.voice_id) ?? voice;
    void sample.play(current?.voice_id ?? '', current?.audio_link);
  }
  function confirm() {
    sample.stop();
    if (voice && !isEqual(voice, value)) setValue(voice);
  }

  return (
    <OptionSheet
      ref={sheet}
      title="配音选择"
      contentContainerStyle={styles.sheet}
      onOpen={() => setVoice(value)}
      onHide={sample.stop}
      onConfirm={confirm}
      secondaryButton={
        <CustomButton
          text={sample.playingId === null ? '试听50字' : '停止试听'}
          width={HALF_BUTTON_WIDTH}
          style={styles.sampleButton}
          onPress={toggleSample}
        />
      }
    >
      <RowList
        rows={toVoiceRows(list)}
        rowHeight={sheetRpx(92)}
        accessibilityRole="radiogroup"
        style={styles.list}
        renderRow={(row) =>
          'heading' in row ? (
            <Text numberOfLines={1} accessibilityRole="header" style={styles.heading}>
              {row.heading}
            </Text>
          ) : (
            <View style={styles.row}>
              {row.voices.map((item) => (
                <View key={item.voice_id} style={styles.third}>
                  <VoiceCell
                    name={item.voice_name}
                    isSelected={item.voice_id === voice?.voice_id}
                    isPlaying={item.voice_id === sample.playingId}
                    selection={selection}
                    onPress={() => select(item)}
                  />
                </View>
              ))}
            </View>
          )
        }
      />
    </OptionSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { maxHeight: '72%' },
  list: { marginTop: -sheetRpx(20), marginHorizontal: sheetRpx(32) },
  heading: {
    marginLeft: sheetRpx(8),
    marginTop: sheetRpx(32),
    fontSize: sheetRpx(TEXT_SIZES.label),
    lineHeight: sheetRpx(42),
    fontWeight: 'bold',
    color: COLORS.text,
  },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  third: { width: '33.33%', paddingHorizontal: sheetRpx(8) },
  sampleButton: { borderWidth: 1, borderColor: 'rgba(255, 255, 255, 0.5)', backgroundColor: 'transparent' },
});
