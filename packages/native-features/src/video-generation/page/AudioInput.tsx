import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { unloadSound } from '../../components/audio/AudioManager';
import { loadSound } from '../../components/audio/loadSound';
import { PressableDebounce } from '../../components/PressableDebounce';
import { SettingsItem } from '../../components/SettingsItem';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';
import { formatTime } from '../../core/time';
import { showToast } from '../../core/toast';
import { useVisit } from '../../core/useVisit';
import { ImageOrAudioRollModal } from '../../media/ImageOrAudioRollModal';
import type { PickedMediaAsset } from '../../media/mediaKinds';
import { RequestPhotoPermission } from '../../media/RequestPhotoPermission';
import { useVoicePlayer } from '../../voices/useVoicePlayer';

const VOICE_FILE_UPLOAD_EXTENSIONS = ['.mp3', '.wav'];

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

type AudioInputProps = { value?: PickedMediaAsset; onChange: (sound?: PickedMediaAsset) => void };

/** A sound that the video shall follow. */
export function AudioInput({ value, onChange }: AudioInputProps) {
  const [isPicking, setPicking] = useState(false);
  const visit = useVisit();

  async function take(sound: PickedMediaAsset) {
    const signal = visit.current;
    const duration = await readDuration(sound.uri);
    if (!signal || signal.aborted) return;
    if (duration) onChange({ ...sound, duration, filename: sound.filename || `audio_${Date.now()}.mp3` });
    else showToast('无法获取音频信息');
  }

  return (
    <View style={styles.box}>
      {value ? (
        <PickedSound sound={value} onRemove={() => onChange()} />
      ) : (
        <RequestPhotoPermission
          permission="audioRead"
          onPress={() => setPicking(true)}
          renderTrigger={({ onPress }) => <SettingsItem title="参考音频" hideBorderBottom onPress={onPress} />}
        />
      )}
      <ImageOrAudioRollModal
        mode="single"
        fileType="audio"
        allowedAudioFileExtensions={VOICE_FILE_UPLOAD_EXTENSIONS}
        showImageRoll={isPicking}
        setShowImageRoll={setPicking}
        onImageSelected={take}
      />
    </View>
  );
}

function PickedSound({ sound, onRemove }: { sound: PickedMediaAsset; onRemove: () => void }) {
  const { isPlaying, play, stop } = useVoicePlayer();
  const Icon = isPlaying ? Pause : Play;
  return (
    <View style={styles.sound}>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={isPlaying ? '停止播放' : '播放参考音频'}
        hitSlop={rpx(16)}
        style={styles.play}
        onPress={() => (isPlaying ? stop() : play(sound.uri))}
      >
        <Icon size={rpx(32)} color={COLORS.text} fill={COLORS.text} />
      </PressableDebounce>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {sound.filename}
        </Text>
        <Text style={styles.duration}>{`时长 ${formatTime(sound.duration)}`}</Text>
      </View>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel="删除参考音频"
        hitSlop={rpx(24)}
        onPress={onRemove}
      >
        <Trash2 size={rpx(36)} color={COLORS.quietText} />
      </PressableDebounce>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: rpx(24), borderRadius: rpx(RADII.card), backgroundColor: COLORS.panel },
  sound: { flexDirection: 'row', alignItems: 'center', gap: rpx(20), paddingVertical: rpx(24) },
  play: {
    width: rpx(64),
    height: rpx(64),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.raised,
  },
  texts: { flex: 1, gap: rpx(4) },
  name: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), fontWeight: 'bold', color: COLORS.text },
  duration: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34), color: COLORS.quietText },
});
