import { act, renderHook } from '@testing-library/react-native';
import { gallery } from 'platform/src/gallery/gallery';
import { toBytes, webResponses } from '../../../../../../test/memoryFiles';
import { useAlbumExport } from './useAlbumExport';

jest.mock('platform/src/files/files', () => require('../../../../../../test/memoryFiles'));
jest.mock('platform/src/gallery/gallery', () => ({ gallery: { save: jest.fn(), hasAlbum: jest.fn() } }));

const IMAGE_URL = 'https://cdn.test/1.png';
const unit = { key: '1', image_url: IMAGE_URL, image_versions: [] } as never;

it.each([
  [true, '漫画已全部保存至「青梧映帧AI」相册'],
  [false, '漫画已全部保存至手机相册'],
])('names the app’s album only if there is one: %s', async (hasAlbum, note) => {
  jest.mocked(gallery.hasAlbum).mockResolvedValue(hasAlbum);
  webResponses.set(IMAGE_URL, toBytes('picture'));
  const onEnd = jest.fn();
  const { result } = await renderHook(() => useAlbumExport(note, onEnd));
  await act(() => result.current.save([unit]));
  expect(onEnd).toHaveBeenCalledWith(note);
  expect(result.current.state).toMatchObject({ status: 'ended', unsaved: [], note });
});
