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
import { useFileLabels } from '../transfer/fileLabels';
import { AudioPlayerRow } from './AudioPlayerRow';
import { useVoicePlayer } from './useVoicePlayer';
import { VOICE_CONSTRAINTS } from './voiceApi';

const { SUPPORTED_EXTENSIONS } = VOICE_CONSTRAINTS;

/** Whole seconds. 0 if the file can't be played. */
async function readDuration(uri: string) {
  try {
    const player = await loadSound(uri);
    const { duration } = player;
    unloadSound(player);
    return Number.isFinite(duration) ? Math.ceil(duration) : 0;
  } catch (error) {
    console.warn('The audio file could not be read', error);
    return 0;
  }
}

/** For picked files without a name. */
function createFileName(uri: string) {
  const extension = SUPPORTED_EXTENSIONS.find((supported) => isAudioExtensionAllowed(undefined, uri, [supported]));
  return `audio_${Date.now()}${extension}`;
}

type AudioFileInputProps = {
  /** Always has a `filename`. Its `duration` is whole seconds. */
  value?: PickedMediaAsset;
  onChange: (file?: PickedMediaAsset) => void;
  /** The name of the field, for labels and error messages. */
  name: string;
  /** The button that opens the file picker. Shown while no file is selected. */
  renderTrigger: (trigger: { onPress: () => void }) => ReactElement;
};

/** Selects an MP3 or WAV file on the phone. The user can play and remove it. */
export function AudioFileInput({ value, onChange, name, renderTrigger }: AudioFileInputProps) {
  const [isPicking, setPicking] = useState(false);
  const abortSignal = useAbortSignal();
  useFileLabels(() => (value ? [{ uri: value.uri, label: name }] : []));

  async function selectFile(file: PickedMediaAsset) {
    const signal = abortSignal.current;
    const duration = await readDuration(file.uri);
    if (!signal || signal.aborted) return;
    if (duration) onChange({ ...file, duration, filename: file.filename || createFileName(file.uri) });
    else showToast('无法获取音频信息');
  }

  return (
    <>
      {value ? (
        <SelectedFile file={value} name={name} onRemove={() => onChange()} />
      ) : (
        <RequestPhotoPermission permission="audioRead" onPress={() => setPicking(true)} renderTrigger={renderTrigger} />
      )}
      <ImageOrAudioRollModal
        mode="single"
        fileType="audio"
        allowedAudioFileExtensions={SUPPORTED_EXTENSIONS}
        showImageRoll={isPicking}
        setShowImageRoll={setPicking}
        onImageSelected={selectFile}
      />
    </>
  );
}

type SelectedFileProps = { file: PickedMediaAsset; name: string; onRemove: () => void };

function SelectedFile({ file, name, onRemove }: SelectedFileProps) {
  const { isPlaying, play, stop } = useVoicePlayer();
  return (
    <AudioPlayerRow
      name={name}
      title={file.filename ?? ''}
      note={`时长 ${formatTime(file.duration)}`}
      isPlaying={isPlaying}
      onTogglePlay={() => (isPlaying ? stop() : play(file.uri))}
    >
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={`删除${name}`}
        hitSlop={rpx(24)}
        onPress={onRemove}
      >
        <Trash2 size={rpx(36)} color={COLORS.quietText} />
      </PressableDebounce>
    </AudioPlayerRow>
  );
}
