import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { systemPicker } from '../systemPicker';

/** Seconds. Rejects if the file can't be played. */
export async function measureDuration(uri: string) {
  // Loaded when needed, as the player is large and files are rarely picked this way.
  const [{ loadSound }, { unloadSound }] = await Promise.all([
    import('../../components/audio/loadSound'),
    import('../../components/audio/AudioManager'),
  ]);
  const player = await loadSound(uri);
  const { duration } = player;
  unloadSound(player);
  return duration;
}

/** Lets the user pick an audio file from the phone's storage. Returns it as an album asset. */
export async function pickAudioFile(): Promise<GalleryAsset | undefined> {
  const file = await systemPicker.pickAudio();
  if (!file) return undefined;
  const { uri, fileName } = file;
  const duration = await measureDuration(uri);
  return { id: uri, uri, filename: fileName, width: 0, height: 0, duration, mediaType: 'audio' };
}
