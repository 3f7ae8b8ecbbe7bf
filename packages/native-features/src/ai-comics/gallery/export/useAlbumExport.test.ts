import { act, renderHook } from '@testing-library/react-native';
import { gallery } from 'platform/src/gallery/gallery';
import { toBytes, webResponses } from '../../../../../../test/memoryFiles';
import { httpGet } from '../../../core/requests/request';
import { useAlbumExport } from './useAlbumExport';

jest.mock('platform/src/files/files', () => require('../../../../../../test/memoryFiles'));
jest.mock('platform/src/gallery/gallery', () => ({ gallery: { save: jest.fn(), hasAlbum: jest.fn() } }));
jest.mock('../../../core/requests/hosts', () => ({ getHost: async () => ({ apiHost: '' }) }));
jest.mock('../../../core/requests/request', () => ({ httpGet: jest.fn() }));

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

it('exports the images of all pages after their URLs have expired', async () => {
  const createUnits = (signature: string) =>
    Array.from({ length: 21 }, (_, index) => ({
      key: String(index),
      unit_id: String(index),
      image_url: `https://cdn.test/${index}.png?sign=${signature}`,
      image_versions: [],
    }));
  const units = createUnits('new');
  for (const { image_url } of units) webResponses.set(image_url, toBytes('picture'));
  jest.mocked(httpGet).mockImplementation(async ({ data = {} }) => {
    const end = Number(data.page) * 20;
    return { code: 200, data: { units: units.slice(end - 20, end), unit_count: units.length } };
  });
  const { result } = await renderHook(() => useAlbumExport('expired', jest.fn()));
  await act(() => result.current.save(createUnits('old') as never));
  expect(result.current.state).toMatchObject({ status: 'ended', unsaved: [] });
});
