import { getDocumentAsync } from 'expo-document-picker';
import {
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  type MediaType,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { files } from '../files/files';
import type { PickedFile, SystemPicker } from './systemPicker.types';

export type { SystemPicker } from './systemPicker.types';

const MEDIA_TYPES: Record<'image' | 'video' | 'any', MediaType[]> = {
  image: ['images'],
  video: ['videos'],
  any: ['images', 'videos'],
};
const VIDEO_NAME = /\.(mp4|mov)/i;

const sizeOf = async (uri: string) => (await files.stat(uri))?.size ?? 0;

const pictureOptions = ({ crop, quality = 1 }: { crop?: 'free' | 'square'; quality?: number }): ImagePickerOptions => ({
  allowsEditing: crop !== undefined,
  aspect: crop === 'square' ? [1, 1] : undefined,
  quality,
});

const toPickedFiles = ({ assets }: ImagePickerResult): Promise<PickedFile[]> =>
  Promise.all(
    (assets ?? []).map(async ({ uri, type, width, height, fileSize, fileName, duration }) => ({
      uri,
      type: type === 'video' || VIDEO_NAME.test(uri) ? 'video' : 'image',
      width,
      height,
      fileSize: fileSize ?? (await sizeOf(uri)),
      fileName: fileName || uri.slice(uri.lastIndexOf('/') + 1),
      ...(duration ? { duration } : {}),
    })),
  );

export const systemPicker: SystemPicker = {
  async pick({ kind, limit = 1, ...picture }) {
    const options = { ...pictureOptions(picture), mediaTypes: MEDIA_TYPES[kind] };
    const many = { allowsMultipleSelection: true, selectionLimit: limit, orderedSelection: true };
    return toPickedFiles(await launchImageLibraryAsync(limit > 1 ? { ...options, ...many } : options));
  },
  async takePhoto(picture = {}) {
    if (!(await requestCameraPermissionsAsync()).granted) throw new Error('No permission to use the camera');
    const [photo] = await toPickedFiles(await launchCameraAsync({ ...pictureOptions(picture), mediaTypes: 'images' }));
    return photo;
  },
  async pickSound() {
    const { assets } = await getDocumentAsync({ type: 'audio/*' });
    const sound = assets?.[0];
    return sound && { uri: sound.uri, fileName: sound.name, fileSize: sound.size ?? (await sizeOf(sound.uri)) };
  },
};
