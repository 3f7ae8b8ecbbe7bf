import { files } from '../files/files';
import type { MakeSmallPicture } from './smallPicture.types';

// A browser copes with a large one, and sees for itself what kind it is.
export const makeSmallPicture: MakeSmallPicture = async (file) =>
  `data:image/jpeg;base64,${await files.readBase64(file)}`;
