import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { overridable } from '../../components/overrides';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Switch } from '../../components/Switch';
import { Text } from '../../components/Text';
import type { BackgroundMusicItem, VolumeDefaults } from '../../core/api/creationConfigApi';
import { useNativeFeaturesTheme } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveWindow } from '../../core/theme/responsive';
import type { SampleSheetHandle } from './DubbingModal';
import { OptionSheet } from './OptionSheet';
import { RowList } from './RowList';
import { sheetRpx } from './sheetRpx';
import { TrackRow } from './TrackRow';
import { useSamplePlayer } from './useSamplePlayer';
import { VolumeModal, type VolumeSetting } from './VolumeModal';

type BackgroundMusicModalProps<Music> = {
  ref?: Ref<SampleSheetHandle>;
  switchValue: boolean;
  setSwitchValue: (isOn: boolean) => void;
  music?: Music;
  setMusic: (music: Music) => void;
  list?: readonly Music[];
  volumeObj?: VolumeSetting;
  setVolumeObj: (setting: VolumeSetting) => void;
  /** Default volumes. The user can change them only if `switch` is true. */
  volume?: VolumeDefaults;
  /** Whether a track has a sample. By default all have one. */
  canPreview?: (music: Music) => boolean;
};

const ROW_HEIGHT = sheetRpx(100);

/** Selects the background music of a video. Changes apply at once. */
export const BackgroundMusicModal = overridable('BackgroundMusicModal', DefaultBackgroundMusicModal);

function DefaultBackgroundMusicModal<Music extends BackgroundMusicItem>({
  ref,
  switchValue,
  setSwitchValue,
  music,
  setMusic,
  list = [],
  volume,
  volumeObj = { musicVolume: volume?.default_music_volume ?? 0, voiceVolume: volume?.default_voice_volume },
  setVolumeObj,
  canPreview = () => true,
}: BackgroundMusicModalProps<Music>) {
  const sheet = useRef<SheetHandle>(null);
  const volumeSheet = useRef<SheetHandle>(null);
  const sample = useSamplePlayer();
  const { height } = useResponsiveWindow();
  const { bottom } = useSafeAreaInsets();
  const { primaryTextColor } = useNativeFeaturesTheme();
  useImperativeHandle(ref, () => ({
    show: () => sheet.current?.show(),
    hide() {
      sample.stop();
      sheet.current?.hide();
    },
    stopAudio: sample.stop,
  }));

  function selectTrack(track: Music) {
    setMusic(track);
    if (!switchValue) setSwitchValue(true);
  }
  function adjustVolume() {
    sample.stop();
    volumeSheet.current?.show();
  }

  return (
    <>
      <OptionSheet ref={sheet} title="背景音乐" onHide={sample.stop}>
        <View style={styles.header}>
          <Text style={styles.switchLabel}>音乐开关</Text>
          <Switch value={switchValue} accessibilityLabel="音乐开关" onPress={() => setSwitchValue(!switchValue)} />
          <View style={styles.spacer} />
          {volume?.switch ? (
            <PressableDebounce accessibilityRole="button" hitSlop={sheetRpx(20)} onPress={adjustVolume}>
              <Text style={[styles.volume, { color: primaryTextColor }]}>音量调整</Text>
            </PressableDebounce>
          ) : null}
        </View>
        <RowList
          rows={list}
          rowHeight={ROW_HEIGHT}
          maxHeight={Math.max(sheetRpx(300), height * 0.8 - sheetRpx(140) - sheetRpx(100) - bottom)}
          paddingBottom={sheetRpx(40)}
          style={styles.list}
          renderRow={(track, index) => (
            <TrackRow
              name={track.music_name}
              isUsed={track.audio_link === music?.audio_link && track.music_name === music.music_name}
              isPlaying={sample.playingId === index}
              onListen={canPreview(track) ? () => sample.play(index, track.audio_link) : undefined}
              onPause={sample.stop}
              onUse={() => selectTrack(track)}
            />
          )}
        />
      </OptionSheet>
      <VolumeModal
        ref={volumeSheet}
        defaultData={volumeObj}
        setDefaultData={setVolumeObj}
        defaultVoiceVolume={volume?.default_voice_volume}
      />
    </>
  );
}

const styles = StyleSheet.create({
  header: {
    height: sheetRpx(80),
    flexDirection: 'row',
    alignItems: 'center',
    gap: sheetRpx(20),
    marginHorizontal: sheetRpx(40),
  },
  switchLabel: { fontSize: sheetRpx(TEXT_SIZES.body), fontWeight: 'bold', color: COLORS.text },
  spacer: { flex: 1 },
  volume: { fontSize: sheetRpx(TEXT_SIZES.body) },
  list: { marginHorizontal: sheetRpx(40) },
});
