// biome-ignore lint/style/noRestrictedImports: nothing is drawn here
import { Image } from 'expo-image';
import { clearVideoCacheAsync } from 'expo-video';

/** Removes the pictures and films that their views have kept on the phone. */
export async function clearMediaCaches() {
  await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache(), clearVideoCacheAsync()]);
}
