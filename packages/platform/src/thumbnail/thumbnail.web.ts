import { files } from '../files/files';
import type { CreateThumbnail } from './thumbnail.types';

// Browsers can handle large images, and detect the real type of those that are no JPEG.
export const createThumbnail: CreateThumbnail = async (file) =>
  `data:image/jpeg;base64,${await files.readBase64(file)}`;
