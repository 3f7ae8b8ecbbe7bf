import { act, renderHook } from '@testing-library/react-native';
import { fileTransfer } from 'platform/src/fileTransfer/fileTransfer';
import { keep } from '../../../../test/memoryFiles';
import {
  completeMultipartUpload,
  initMultipartUpload,
  uploadLink,
  validateMultipartUpload,
} from '../core/api/uploadApi';
import { allowUpload } from '../transfer/uploadAllowlist';
import { uploadFileWithMultipart } from './presignedUpload';
import { useFileUpload } from './useFileUpload';

jest.mock('platform/src/files/files', () => require('../../../../test/memoryFiles'));
jest.mock('platform/src/fileTransfer/fileTransfer', () => ({ fileTransfer: { put: jest.fn() } }));
jest.mock('../core/api/uploadApi', () => ({
  uploadLink: jest.fn(),
  initMultipartUpload: jest.fn(),
  validateMultipartUpload: jest.fn(),
  completeMultipartUpload: jest.fn(),
}));
jest.mock('../core/reports/flowReports', () => ({ handleFFmpegError: jest.fn() }));

const MEBIBYTE = 1024 * 1024;
const PATH = '/cache/film.mp4';
const answer = <Data>(data: Data) => ({ code: 200, data });
const put = jest.mocked(fileTransfer.put);
const sent = () => put.mock.calls.map(([url]) => url);

function planParts(upload_id: string, count: number) {
  const parts = Array.from({ length: count }, (_, index) => ({
    part_number: index + 1,
    url: `http://storage.test/${index + 1}`,
  }));
  jest
    .mocked(initMultipartUpload)
    .mockResolvedValue(answer({ upload_id, parts, parts_size: 1, file_name: 'stored.mp4', cdn_file_path: '' }));
}

beforeAll(() => allowUpload(PATH));
beforeEach(() => {
  put.mockReset().mockResolvedValue({ status: 200, headers: { etag: '"tag"' }, body: '' });
  jest.mocked(validateMultipartUpload).mockResolvedValue(answer({ is_valid: true }));
  jest.mocked(completeMultipartUpload).mockResolvedValue(answer({ cdn_file_path: 'https://cdn.test/parts.mp4' }));
  jest
    .mocked(uploadLink)
    .mockResolvedValue(
      answer({ presigne_url: 'http://storage.test/whole', cdn_file_path: 'https://cdn.test/whole.mp4' }),
    );
});

it.each([
  [20 * MEBIBYTE - 1, 'https://cdn.test/whole.mp4', 1],
  [20 * MEBIBYTE, 'https://cdn.test/parts.mp4', 20],
])('sends %i bytes to %s in %i pieces', async (size, address, pieces) => {
  keep(PATH, new Uint8Array(size));
  planParts('boundary', 20);
  const onProgress = jest.fn();
  const { result } = await renderHook(useFileUpload);
  expect(await act(() => result.current.handleUpload(`file://${PATH}`, onProgress))).toBe(address);
  expect(sent()).toHaveLength(pieces);
  expect(sent().every((url) => url.startsWith('https://'))).toBe(true);
  expect(onProgress).toHaveBeenLastCalledWith(100);
});

it.each([
  ['the same upload', 'first', 1, ['3', '4', '5']],
  ['another upload', 'second', 1, ['1', '2', '3', '4', '5']],
  ['another file of that name and size', 'first', 2, ['1', '2', '3', '4', '5']],
])('after a break at 2 of 5 parts, %s sends what is missing', async (_case, uploadId, modifiedAt, expected) => {
  const upload = () => uploadFileWithMultipart(PATH, 'film.mp4', 5 * MEBIBYTE, () => {});
  keep(PATH, new Uint8Array(5 * MEBIBYTE));
  planParts('first', 5);
  put.mockImplementation(async (url) => ({
    status: /[12]$/.test(url) ? 200 : 500,
    headers: { etag: 'tag' },
    body: '',
  }));
  await expect(upload()).rejects.toMatchObject({ message: '网络有问题,请稍后再试' });

  put.mockReset().mockResolvedValue({ status: 200, headers: { etag: '"tag"' }, body: '' });
  planParts(uploadId, 5);
  keep(PATH, new Uint8Array(5 * MEBIBYTE), modifiedAt);
  await upload();
  expect(sent().map((url) => url.at(-1))).toEqual(expected);
});

it('sends everything again after parts that did not fit together', async () => {
  keep(PATH, new Uint8Array(2 * MEBIBYTE));
  planParts('spoilt', 2);
  const upload = () => uploadFileWithMultipart(PATH, 'film.mp4', 2 * MEBIBYTE, () => {});
  jest.mocked(validateMultipartUpload).mockResolvedValueOnce(answer({ is_valid: false }));
  await expect(upload()).rejects.toThrow('分片上传校验失败，请重新上传视频');
  await upload();
  expect(sent()).toHaveLength(4);
});

it('stops sending when its screen closes', async () => {
  keep(PATH, 'short');
  const started = new Promise<void>((resolve) => {
    put.mockImplementation((_url, _path, { signal } = {}) => {
      resolve();
      return new Promise((_resolve, reject) => signal?.addEventListener('abort', reject));
    });
  });
  const { result, unmount } = await renderHook(useFileUpload);
  const { handleUpload } = result.current;
  let outcome: Promise<unknown> | undefined;
  await act(async () => {
    outcome = handleUpload(PATH, () => {}).catch(({ type }) => type);
    await started;
  });
  await unmount();
  expect(await outcome).toBe('CANCELLED');
});
