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

const getSize = async (uri: string) => (await files.stat(uri))?.size ?? 0;

const toPickerOptions = ({
  crop,
  quality = 1,
}: {
  crop?: 'free' | 'square';
  quality?: number;
}): ImagePickerOptions => ({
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
      fileSize: fileSize ?? (await getSize(uri)),
      fileName: fileName || uri.slice(uri.lastIndexOf('/') + 1),
      ...(duration ? { duration } : {}),
    })),
  );

export const systemPicker: SystemPicker = {
  async pick({ kind, limit = 1, ...imageOptions }) {
    const options = { ...toPickerOptions(imageOptions), mediaTypes: MEDIA_TYPES[kind] };
    const multiple = { allowsMultipleSelection: true, selectionLimit: limit, orderedSelection: true };
    return toPickedFiles(await launchImageLibraryAsync(limit > 1 ? { ...options, ...multiple } : options));
  },
  async takePhoto(imageOptions = {}) {
    if (!(await requestCameraPermissionsAsync()).granted) throw new Error('No permission to use the camera');
    const [photo] = await toPickedFiles(
      await launchCameraAsync({ ...toPickerOptions(imageOptions), mediaTypes: 'images' }),
    );
    return photo;
  },
  async pickAudio() {
    const { assets } = await getDocumentAsync({ type: 'audio/*' });
    const audio = assets?.[0];
    return audio && { uri: audio.uri, fileName: audio.name, fileSize: audio.size ?? (await getSize(audio.uri)) };
  },
};
