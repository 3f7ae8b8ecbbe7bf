import { files } from 'platform/src/files/files';
import { gallery } from 'platform/src/gallery/gallery';
import { GuideVideoStorageEvent } from '../core/storage/keyValueStores';
import { checkAssetSizeAndGetLimitMBText, getAssetLocalPathAndSize } from './assetFile';

jest.mock('platform/src/gallery/gallery', () => ({ gallery: { localUri: jest.fn() } }));
jest.mock('platform/src/files/files', () => ({ files: { stat: jest.fn() } }));
const localUri = jest.mocked(gallery.localUri);
const stat = jest.mocked(files.stat);

it.each([
  ['one whose size is known', 'file:///a.mp4', 7, { localUri: 'file:///a.mp4', size: 7 }],
  ['one of unknown size', undefined, undefined, { localUri: 'file:///album/a.mp4', size: 99 }],
])('finds the file of %s', async (_case, uri, size, expected) => {
  localUri.mockResolvedValue('file:///album/a.mp4');
  stat.mockResolvedValue({ size: 99, modifiedAt: 0 });
  expect(await getAssetLocalPathAndSize('1', uri, size)).toEqual(expected);
});

it('says what it can of an asset that is gone', async () => {
  localUri.mockRejectedValue(new Error('gone'));
  stat.mockRejectedValue(new Error('gone'));
  expect(await getAssetLocalPathAndSize('1', '/a.mp4')).toEqual({ localUri: '/a.mp4', size: undefined });
});

it.each([
  ['at the limit', '204800', 209_715_200, { ok: true }],
  ['one byte above it', '204800', 209_715_201, { ok: false, limitMBText: '200' }],
  ['with a limit that is no whole megabyte', 1025, 2_000_000, { ok: false, limitMBText: '2' }],
  ['without a limit', undefined, 2_000_000, { ok: true }],
  ['with a limit of 0', 0, 2_000_000, { ok: true }],
  ['with a blank limit', ' ', 2_000_000, { ok: true }],
])('a file %s', async (_case, video_max_size, size, expected) => {
  GuideVideoStorageEvent.setString('guideVideo', { video_max_size });
  expect(await checkAssetSizeAndGetLimitMBText('1', undefined, size)).toMatchObject(expected);
});
