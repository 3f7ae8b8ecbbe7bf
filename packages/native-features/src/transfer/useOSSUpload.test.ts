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

const transfer = jest.mocked(uploadFile);
const openHook = async () => (await renderHook(useOSSUpload)).result.current;
const KEY = 'resources/upload/film.mp4';

beforeAll(() => allowUpload('/cache/film.mp4', '/cache/a.HEIC', '/cache/a.heif'));

it('tells the address and the fingerprint, and the end of the upload once', async () => {
  const { handleUploadWithResult } = await openHook();
  const onProgress = jest.fn();
  const upload = () => handleUploadWithResult('/cache/film.mp4', { onProgress, customObjectKey: KEY });
  expect(await act(upload)).toEqual({
    url: `/${KEY}`,
    fingerprint: 'c62267688e62de24671dae75694f1654cb5e93181590066bda08e9aff2bb4297',
  });
  expect(onProgress.mock.calls).toEqual([[KEY, 100]]);
});

it.each([
  ['/cache/a.HEIC', 'resources/a.HEIC'],
  ['/cache/a.heif', 'resources/a'],
])('shows %s as a JPEG', async (file, key) => {
  const { handleUpload } = await openHook();
  expect(await act(() => handleUpload(file, { customObjectKey: key }))).toBe('/resources/a.jpg');
  expect(copyAsJpeg).toHaveBeenCalledWith(expect.objectContaining({ key, to: 'resources/a.jpg' }));
});

it.each([
  ['no answer', new StorageError(0), '网络不稳定导致上传超时，请切换网络后重试', 'TIMEOUT', 'NETWORK'],
  ['a lost beginning', new ResumeError(), '断点续传记录已过期，请重新上传', 'CANNOT_RESUME', 'UPLOAD'],
  ['a file that has gone', new MissingFileError(), '素材已失效，请重新选择', undefined, 'LOST'],
  ['anything else', new Error('disk'), '文件上传失败，请稍后再试', undefined, 'UPLOAD'],
])('explains %s', async (_case, failure, message, code, type) => {
  transfer.mockRejectedValueOnce(failure);
  const { handleUpload } = await openHook();
  await expect(act(() => handleUpload('/cache/film.mp4'))).rejects.toMatchObject({ message, code, type });
});

it.each([
  ['that nobody has picked', '/documents/user.db', '素材已失效，请重新选择'],
  ['without a path', '', '文件路径为空'],
])('refuses a file %s', async (_case, file, message) => {
  transfer.mockClear();
  const { handleUpload } = await openHook();
  await expect(act(() => handleUpload(file))).rejects.toThrow(message);
  expect(transfer).not.toHaveBeenCalled();
});

it('sends a file once for two screens, and goes on until both have cancelled', async () => {
  let transferred = new AbortController().signal;
  transfer.mockClear().mockImplementationOnce(({ signal }) => {
    transferred = signal;
    return new Promise((_resolve, reject) => signal.addEventListener('abort', reject));
  });
  const [one, other] = [await openHook(), await openHook()];
  await act(async () => {
    const outcomes = [one, other].map(({ handleUpload }) =>
      handleUpload('/cache/film.mp4', { customObjectKey: KEY }).catch(({ type }) => type),
    );
    one.cancelUpload();
    expect(await outcomes[0]).toBe('CANCELLED');
    expect(transferred.aborted).toBe(false);
    other.cancelUpload();
    expect(await outcomes[1]).toBe('CANCELLED');
  });
  expect(transferred.aborted).toBe(true);
  expect(transfer).toHaveBeenCalledTimes(1);
});
