import Music from 'lucide-react-native/icons/music';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { BlockHeading } from '../../components/BlockHeading';
import { ChevronRightIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { useNativeFeaturesTheme } from '../../core/config';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { BackgroundMusicModal } from '../../creation-settings/sheets/BackgroundMusicModal';
import type { SampleSheetHandle } from '../../creation-settings/sheets/DubbingModal';
import { useStory, useStoryState } from '../storyStore';

/** The background music of the video. */
export function StoryMusic() {
  const { config, update } = useStory();
  const { primaryTextColor } = useNativeFeaturesTheme();
  const sheet = useRef<SampleSheetHandle>(null);
  const { musicEnabled, trackId, volume } = useStoryState(
    useShallow((draft) => ({
      musicEnabled: draft.musicEnabled,
      trackId: draft.trackId,
      volume: draft.volume,
    })),
  );
  if (!config.bgm_config) return null;

  const tracks = config.bgm_config.track.map(({ track_id, display_name, audio_url }) => ({
    track_id,
    music_name: display_name,
    audio_link: audio_url,
  }));
  const music = tracks.find(({ track_id }) => track_id === trackId);
  return (
    <>
      <PressableDebounce accessibilityRole="button" hitSlop={rpx(16)} onPress={() => sheet.current?.show()}>
        <BlockHeading icon={Music} title="背景音乐">
          <Text numberOfLines={1} style={[styles.value, { color: primaryTextColor }]}>
            {musicEnabled ? music?.music_name : '无音乐'}
          </Text>
          <ChevronRightIcon width={rpx(12)} height={rpx(22)} color={COLORS.dimText} />
        </BlockHeading>
      </PressableDebounce>
      <BackgroundMusicModal
        ref={sheet}
        switchValue={musicEnabled}
        setSwitchValue={(isOn) => update({ musicEnabled: isOn })}
        music={music}
        setMusic={({ track_id }) => update({ trackId: track_id })}
        list={tracks}
        volume={{ switch: true }}
        volumeObj={{ musicVolume: volume }}
        setVolumeObj={({ musicVolume }) => update({ volume: musicVolume })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  value: { flexShrink: 1, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(42) },
});
