import { files } from 'platform/src/files/files';
import { gallery } from 'platform/src/gallery/gallery';
import { GuideVideoStorageEvent } from '../core/storage/keyValueStores';
import { checkAssetSizeAndGetLimitMBText, getAssetLocalPathAndSize } from './assetFile';

jest.mock('platform/src/gallery/gallery', () => ({ gallery: { getLocalUri: jest.fn() } }));
jest.mock('platform/src/files/files', () => ({ files: { stat: jest.fn() } }));
const getLocalUri = jest.mocked(gallery.getLocalUri);
const stat = jest.mocked(files.stat);

it.each([
  ['known', 'file:///a.mp4', 7, { localUri: 'file:///a.mp4', size: 7 }],
  ['unknown', undefined, undefined, { localUri: 'file:///album/a.mp4', size: 99 }],
])('returns the URI and the size of an asset whose size is %s', async (_case, uri, size, expected) => {
  getLocalUri.mockResolvedValue('file:///album/a.mp4');
  stat.mockResolvedValue({ size: 99, modifiedAt: 0 });
  expect(await getAssetLocalPathAndSize('1', uri, size)).toEqual(expected);
});

it('returns only the URI of a deleted asset', async () => {
  getLocalUri.mockRejectedValue(new Error('gone'));
  stat.mockRejectedValue(new Error('gone'));
  expect(await getAssetLocalPathAndSize('1', '/a.mp4')).toEqual({ localUri: '/a.mp4', size: undefined });
});

it.each([
  ['at the limit', '204800', 209_715_200, { ok: true }],
  ['one byte above the limit', '204800', 209_715_201, { ok: false, limitMBText: '200' }],
  ['above a limit that is not a whole megabyte', 1025, 2_000_000, { ok: false, limitMBText: '2' }],
  ['without a limit', undefined, 2_000_000, { ok: true }],
  ['with a limit of 0', 0, 2_000_000, { ok: true }],
  ['with a blank limit', ' ', 2_000_000, { ok: true }],
])('checks the size of a file %s', async (_case, video_max_size, size, expected) => {
  GuideVideoStorageEvent.setString('guideVideo', { video_max_size });
  expect(await checkAssetSizeAndGetLimitMBText('1', undefined, size)).toMatchObject(expected);
});
