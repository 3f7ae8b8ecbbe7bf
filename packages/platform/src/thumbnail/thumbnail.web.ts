import { files } from '../files/files';
import type { CreateThumbnail } from './thumbnail.types';

// A browser copes with a large one, and sees for itself what kind it is.
export const createThumbnail: CreateThumbnail = async (file) =>
  `data:image/jpeg;base64,${await files.readBase64(file)}`;
