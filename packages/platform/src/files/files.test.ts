import { File } from 'expo-file-system';
import { Platform } from 'react-native';
import { files } from './files';

jest.mock('expo-file-system', () => {
  const folder = { uri: 'file:///cache/', create() {} };
  const move = async () => {};
  const File = jest.fn(() => ({ parentDirectory: folder, exists: false, move }));
  return { File: Object.assign(File, { createDownloadTask: jest.fn() }), Paths: { cache: folder, document: folder } };
});

const startDownload = jest.mocked(File.createDownloadTask);
const download = () => files.download('https://cdn.test/a.mp4', '/cache/a.mp4');

beforeEach(() => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  startDownload.mockReset().mockReturnValue({ downloadAsync: async () => null } as never);
});

it('a failed copy leaves no partial file', async () => {
  const partialFile = { parentDirectory: { create() {} }, exists: true, delete: jest.fn() };
  const source = { copy: () => Promise.reject(new Error('No space left on device')) };
  jest
    .mocked(File)
    .mockReturnValueOnce(partialFile as never)
    .mockReturnValueOnce(source as never);
  await expect(files.copy('/album/a.mp4', '/cache/a.mp4')).rejects.toThrow('No space left on device');
  expect(partialFile.delete).toHaveBeenCalled();
});

it('an offline iPhone rejects a download at once', async () => {
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('offline'));
  await expect(download()).rejects.toThrow('offline');
  expect(startDownload).not.toHaveBeenCalled();
});

it('an iPhone downloads from a server that only allows GET', async () => {
  jest.spyOn(globalThis, 'fetch').mockResolvedValue({ status: 405 } as Response);
  await download();
  expect(startDownload).toHaveBeenCalledWith('https://cdn.test/a.mp4', expect.anything(), expect.anything());
});
