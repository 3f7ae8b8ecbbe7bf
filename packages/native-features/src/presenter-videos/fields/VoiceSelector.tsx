import AudioLines from 'lucide-react-native/icons/audio-lines';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import type { NumberOrText } from '../../core/api/call';
import { COLORS } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { useSamplePlayer } from '../../creation-settings/sheets/useSamplePlayer';
import { SampleButton } from '../../voices/SampleButton';
import type { VideoGenVoice } from '../presenterSetup';
import { useVideoGenStore } from '../useVideoGenStore';
import { CardSelector } from './CardSelector';

type VoiceSelectorProps = {
  voices: readonly VideoGenVoice[];
  value?: NumberOrText;
  onChange: (id: NumberOrText) => void;
};

export function VoiceSelector({ voices, value, onChange }: VoiceSelectorProps) {
  const { playingId, play, stop } = useSamplePlayer();
  const isPreviewOpen = useVideoGenStore(({ previewHumanId }) => previewHumanId !== null);
  const stopLatest = useEffectEvent(stop);
  useEffect(() => {
    if (isPreviewOpen) stopLatest();
  }, [isPreviewOpen]);

  return (
    <CardSelector
      items={voices}
      value={value}
      onChange={onChange}
      add={{ name: '克隆声音', pathname: '/(voice)/list' }}
      renderImage={({ avatar }) =>
        avatar ? (
          <CoverPicture uri={avatar} fadesIn contentFit="contain" style={styles.avatar} />
        ) : (
          <AudioLines size={rpx(72)} color={COLORS.quietText} />
        )
      }
      renderButton={({ id, title, url }) => (
        <SampleButton
          name={title}
          isPlaying={id === playingId}
          corner={styles.lowerLeft}
          onPress={() => (id === playingId ? stop() : void play(id, url))}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  avatar: { width: rpx(72), height: rpx(72) },
  // Above the name of the card.
  lowerLeft: { left: 0, bottom: rpx(51) },
});
