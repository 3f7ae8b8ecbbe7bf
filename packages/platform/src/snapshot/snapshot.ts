import { captureRef } from 'react-native-view-shot';
import { files } from '../files/files';
import type { SaveSnapshot } from './snapshot.types';

export const saveSnapshot: SaveSnapshot = async (view, path) =>
  files.move(await captureRef(view, { format: 'png', quality: 1, result: 'tmpfile' }), path);
