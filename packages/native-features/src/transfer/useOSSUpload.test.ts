import { act, renderHook } from '@testing-library/react-native';
import {
  copyAsJpeg,
  MissingFileError,
  ResumeError,
  StorageError,
  uploadFile,
} from 'platform/src/objectStorage/objectStorage';
import { allowUpload } from './uploadAllowlist';
import { useOSSUpload } from './useOSSUpload';

jest.mock('platform/src/files/files', () => require('../../../../test/memoryFiles'));
jest.mock('platform/src/objectStorage/objectStorage', () => ({
  ...jest.requireActual('platform/src/objectStorage/objectStorage'),
  uploadFile: jest.fn(async () => ({ size: 9, checksum: '995dc9bbdf1939fa' })),
  copyAsJpeg: jest.fn(),
}));

const mockUpload = jest.mocked(uploadFile);
const openHook = async () => (await renderHook(useOSSUpload)).result.current;
const KEY = 'resources/upload/video.mp4';

beforeAll(() => allowUpload('/cache/video.mp4', '/cache/a.HEIC', '/cache/a.heif'));

it('returns the URL and the fingerprint after a single progress report', async () => {
  const { handleUploadWithResult } = await openHook();
  const onProgress = jest.fn();
  const upload = () => handleUploadWithResult('/cache/video.mp4', { onProgress, customObjectKey: KEY });
  expect(await act(upload)).toEqual({
    url: `/${KEY}`,
    fingerprint: 'c62267688e62de24671dae75694f1654cb5e93181590066bda08e9aff2bb4297',
  });
  expect(onProgress.mock.calls).toEqual([[KEY, 100]]);
});

it.each([
  ['/cache/a.HEIC', 'resources/a.HEIC'],
  ['/cache/a.heif', 'resources/a'],
])('returns the URL of a JPEG copy of %s', async (file, key) => {
  const { handleUpload } = await openHook();
  expect(await act(() => handleUpload(file, { customObjectKey: key }))).toBe('/resources/a.jpg');
  expect(copyAsJpeg).toHaveBeenCalledWith(expect.objectContaining({ key, to: 'resources/a.jpg' }));
});

it.each([
  ['a network error', new StorageError(0), '网络不稳定导致上传超时，请切换网络后重试', 'TIMEOUT', 'NETWORK'],
  ['an expired resume record', new ResumeError(), '断点续传记录已过期，请重新上传', 'CANNOT_RESUME', 'UPLOAD'],
  ['a deleted file', new MissingFileError(), '素材已失效，请重新选择', undefined, 'LOST'],
  ['a full phone', new Error('No space left on device'), '手机存储空间不足，请清理后重试', undefined, 'STORAGE_FULL'],
  ['another error', new Error('disk'), '文件上传失败，请稍后再试', undefined, 'UPLOAD'],
])('rejects with a readable message after %s', async (_case, error, message, code, type) => {
  mockUpload.mockRejectedValueOnce(error);
  const { handleUpload } = await openHook();
  await expect(act(() => handleUpload('/cache/video.mp4'))).rejects.toMatchObject({ message, code, type });
});

it.each([
  ['that the user has not picked', '/documents/user.db', '素材已失效，请重新选择'],
  ['without a path', '', '文件路径为空'],
])('rejects a file %s', async (_case, file, message) => {
  mockUpload.mockClear();
  const { handleUpload } = await openHook();
  await expect(act(() => handleUpload(file))).rejects.toThrow(message);
  expect(mockUpload).not.toHaveBeenCalled();
});

it('shares one upload between two pages until both have cancelled', async () => {
  let uploadSignal = new AbortController().signal;
  mockUpload.mockClear().mockImplementationOnce(({ signal }) => {
    uploadSignal = signal;
    return new Promise((_resolve, reject) => signal.addEventListener('abort', reject));
  });
  const [one, other] = [await openHook(), await openHook()];
  await act(async () => {
    const errorTypes = [one, other].map(({ handleUpload }) =>
      handleUpload('/cache/video.mp4', { customObjectKey: KEY }).catch(({ type }) => type),
    );
    one.cancelUpload();
    expect(await errorTypes[0]).toBe('CANCELLED');
    expect(uploadSignal.aborted).toBe(false);
    other.cancelUpload();
    expect(await errorTypes[1]).toBe('CANCELLED');
  });
  expect(uploadSignal.aborted).toBe(true);
  expect(mockUpload).toHaveBeenCalledTimes(1);
});
