import { AudioPlayerRow } from '../AudioPlayerRow';
import { useVoicePlayer } from '../useVoicePlayer';

type VoicePreviewPlayerProps = {
  uri: string;
  /** The recorder's duration. Shown until the file has loaded. */
  formattedDuration: string;
};

/** Plays the new recording. */
export function VoicePreviewPlayer({ uri, formattedDuration }: VoicePreviewPlayerProps) {
  const player = useVoicePlayer();
  return (
    <AudioPlayerRow
      name="录音"
      title={`录音时长 ${player.duration > 0 ? player.formattedDuration : formattedDuration}`}
      note={player.isPlaying ? player.formattedPosition : undefined}
      isPlaying={player.isPlaying}
      onTogglePlay={() => (player.isPlaying ? player.stop() : player.play(uri))}
    />
  );
}
