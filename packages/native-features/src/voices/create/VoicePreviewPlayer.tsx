import { SoundRow } from '../SoundRow';
import { useVoicePlayer } from '../useVoicePlayer';

type VoicePreviewPlayerProps = {
  uri: string;
  /** As the recorder has counted it. */
  formattedDuration: string;
};

/** Plays what has just been recorded. */
export function VoicePreviewPlayer({ uri, formattedDuration }: VoicePreviewPlayerProps) {
  const player = useVoicePlayer();
  return (
    <SoundRow
      kind="录音"
      title={`录音时长 ${player.duration > 0 ? player.formattedDuration : formattedDuration}`}
      note={player.isPlaying ? player.formattedPosition : undefined}
      isPlaying={player.isPlaying}
      onTogglePlay={() => (player.isPlaying ? player.stop() : player.play(uri))}
    />
  );
}
