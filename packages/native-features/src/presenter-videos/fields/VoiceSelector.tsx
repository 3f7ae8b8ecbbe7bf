import AudioLines from 'lucide-react-native/icons/audio-lines';
import Play from 'lucide-react-native/icons/play';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { AudioPlaying } from '../../components/audio/AudioPlaying';
import { CustomImage } from '../../components/CustomImage';
import { CornerButton } from '../../components/ownItems/OwnItemCard';
import type { NumberOrText } from '../../core/api/call';
import { COLORS } from '../../core/look';
import { rpx } from '../../core/rpx';
import { useSample } from '../../creation-settings/sheets/useSample';
import type { VideoGenVoice } from '../presenterSetup';
import { useVideoGenStore } from '../useVideoGenStore';
import { OfferStrip } from './OfferStrip';

type VoiceSelectorProps = {
  voices: readonly VideoGenVoice[];
  value?: NumberOrText;
  onChange: (id: NumberOrText) => void;
};

/** The voice in which the copy is spoken, with a sample of each. */
export function VoiceSelector({ voices, value, onChange }: VoiceSelectorProps) {
  const { playingId, play, stop } = useSample();
  const isPreviewOpen = useVideoGenStore(({ previewHumanId }) => previewHumanId !== null);
  const stopLatest = useEffectEvent(stop);
  useEffect(() => {
    if (isPreviewOpen) stopLatest();
  }, [isPreviewOpen]);

  return (
    <OfferStrip
      items={voices}
      value={value}
      onChange={onChange}
      add={{ name: '克隆声音', pathname: '/(voice)/list' }}
      renderPicture={({ avatar }) =>
        avatar ? (
          <CustomImage source={{ uri: avatar }} contentFit="contain" style={styles.avatar} />
        ) : (
          <AudioLines size={rpx(72)} color={COLORS.quietText} />
        )
      }
      renderButton={({ id, title, url }) =>
        id === playingId ? (
          <CornerButton label={`停止试听${title}`} corner={styles.lowerLeft} onPress={stop}>
            <AudioPlaying color={COLORS.text} />
          </CornerButton>
        ) : (
          <CornerButton label={`试听${title}`} corner={styles.lowerLeft} onPress={() => play(id, url)}>
            <Play size={rpx(22)} color={COLORS.text} fill={COLORS.text} />
          </CornerButton>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  avatar: { width: rpx(72), height: rpx(72) },
  // Above the name.
  lowerLeft: { left: 0, bottom: rpx(51) },
});
