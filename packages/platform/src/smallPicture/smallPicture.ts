import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { viewAddress } from '../files/viewAddress';
import type { MakeSmallPicture } from './smallPicture.types';

export const makeSmallPicture: MakeSmallPicture = async (file, width) => {
  const picture = await ImageManipulator.manipulate(viewAddress(file)).resize({ width }).renderAsync();
  const { base64 } = await picture.saveAsync({ base64: true, compress: 0.7, format: SaveFormat.JPEG });
  return `data:image/jpeg;base64,${base64}`;
};
