import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { systemPicker } from '../systemPicker';

async function measureDuration(uri: string) {
  // The player is large, and few sounds come this way.
  const [{ loadSound }, { unloadSound }] = await Promise.all([
    import('../../components/audio/loadSound'),
    import('../../components/audio/AudioManager'),
  ]);
  const sound = await loadSound(uri);
  const { duration } = sound;
  unloadSound(sound);
  return duration;
}

/** Lets the user choose a sound among the phone's files. It comes back as if it lay in the album. */
export async function pickSoundFile(): Promise<GalleryAsset | undefined> {
  const file = await systemPicker.pickSound();
  if (!file) return undefined;
  const { uri, fileName } = file;
  const duration = await measureDuration(uri);
  return { id: uri, uri, filename: fileName, width: 0, height: 0, duration, mediaType: 'audio' };
}
