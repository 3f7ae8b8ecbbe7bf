import Trash2 from 'lucide-react-native/icons/trash-2';
import { type ReactElement, useState } from 'react';
import { unloadSound } from '../components/audio/AudioManager';
import { loadSound } from '../components/audio/loadSound';
import { PressableDebounce } from '../components/PressableDebounce';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { formatTime } from '../core/texts/time';
import { COLORS } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { showToast } from '../core/toast';
import { isAudioExtensionAllowed } from '../media/audioExtension';
import { ImageOrAudioRollModal } from '../media/ImageOrAudioRollModal';
import type { PickedMediaAsset } from '../media/mediaKinds';
import { RequestPhotoPermission } from '../media/RequestPhotoPermission';
import { useFileNames } from '../transfer/fileNames';
import { SoundRow } from './SoundRow';
import { useVoicePlayer } from './useVoicePlayer';
import { VOICE_CONSTRAINTS } from './voiceApi';

const { SUPPORTED_EXTENSIONS } = VOICE_CONSTRAINTS;

/** Seconds; 0 when it can't be played. */
async function readDuration(uri: string) {
  try {
    const sound = await loadSound(uri);
    const { duration } = sound;
    unloadSound(sound);
    return Number.isFinite(duration) ? Math.ceil(duration) : 0;
  } catch (error) {
    console.warn('The sound could not be read', error);
    return 0;
  }
}

/** Some files of the phone have only an address. */
function nameSound(uri: string) {
  const extension = SUPPORTED_EXTENSIONS.find((known) => isAudioExtensionAllowed(undefined, uri, [known]));
  return `audio_${Date.now()}${extension}`;
}

type SoundInputProps = {
  /** Its length is whole seconds, and it has a name. */
  value?: PickedMediaAsset;
  onChange: (sound?: PickedMediaAsset) => void;
  /** What the sound is called. */
  kind: string;
  /** Opens the phone's sounds, as long as none is picked. */
  renderTrigger: (trigger: { onPress: () => void }) => ReactElement;
};

/** An MP3 or WAV file of the phone, which can be heard and taken away again. */
export function SoundInput({ value, onChange, kind, renderTrigger }: SoundInputProps) {
  const [isPicking, setPicking] = useState(false);
  const visit = useAbortSignal();
  useFileNames(() => (value ? [{ uri: value.uri, name: kind }] : []));

  async function take(sound: PickedMediaAsset) {
    const signal = visit.current;
    const duration = await readDuration(sound.uri);
    if (!signal || signal.aborted) return;
    if (duration) onChange({ ...sound, duration, filename: sound.filename || nameSound(sound.uri) });
    else showToast('无法获取音频信息');
  }

  return (
    <>
      {value ? (
        <PickedSound sound={value} kind={kind} onRemove={() => onChange()} />
      ) : (
        <RequestPhotoPermission permission="audioRead" onPress={() => setPicking(true)} renderTrigger={renderTrigger} />
      )}
      <ImageOrAudioRollModal
        mode="single"
        fileType="audio"
        allowedAudioFileExtensions={SUPPORTED_EXTENSIONS}
        showImageRoll={isPicking}
        setShowImageRoll={setPicking}
        onImageSelected={take}
      />
    </>
  );
}

type PickedSoundProps = { sound: PickedMediaAsset; kind: string; onRemove: () => void };

function PickedSound({ sound, kind, onRemove }: PickedSoundProps) {
  const { isPlaying, play, stop } = useVoicePlayer();
  return (
    <SoundRow
      kind={kind}
      title={sound.filename ?? ''}
      note={`时长 ${formatTime(sound.duration)}`}
      isPlaying={isPlaying}
      onTogglePlay={() => (isPlaying ? stop() : play(sound.uri))}
    >
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={`删除${kind}`}
        hitSlop={rpx(24)}
        onPress={onRemove}
      >
        <Trash2 size={rpx(36)} color={COLORS.quietText} />
      </PressableDebounce>
    </SoundRow>
  );
}
