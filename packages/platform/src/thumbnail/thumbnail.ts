import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { toDisplayUri } from '../files/displayUri';
import type { CreateThumbnail } from './thumbnail.types';

export const createThumbnail: CreateThumbnail = async (file, width) => {
  // Unlike `resize`, `maxWidth` never loads the photo at full size, which for several photos would exceed the memory.
  const image = await ImageManipulator.manipulate(toDisplayUri(file), { maxWidth: width }).renderAsync();
  const { base64 } = await image.saveAsync({ base64: true, compress: 0.7, format: SaveFormat.JPEG });
  return `data:image/jpeg;base64,${base64}`;
};
