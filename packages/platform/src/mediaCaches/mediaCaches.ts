// biome-ignore lint/style/noRestrictedImports: shows no image
import { Image } from 'expo-image';
import { clearVideoCacheAsync } from 'expo-video';

/** Deletes the cached files of images and videos that the app has shown. */
export async function clearMediaCaches() {
  await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache(), clearVideoCacheAsync()]);
}
