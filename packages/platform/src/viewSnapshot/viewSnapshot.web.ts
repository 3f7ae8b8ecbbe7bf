import { files } from '../files/files.web';
import { toFileAddress } from '../files/localPath';
import type { TakeViewSnapshot } from './viewSnapshot.types';

export const takeViewSnapshot: TakeViewSnapshot = async (view) => {
  const { captureRef } = await import('react-native-view-shot');
  const picture = await captureRef(view, { format: 'png', quality: 1, result: 'data-uri' });
  const path = `/cache/snapshots/${Date.now()}.png`;
  await files.writeBase64(path, picture.slice(picture.indexOf(',') + 1));
  return toFileAddress(path);
};
