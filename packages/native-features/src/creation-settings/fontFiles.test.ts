import { loadAsync } from 'expo-font';
import { files } from 'platform/src/files/files';
import { getFontPath, loadFont } from './fontFiles';

jest.mock('expo-font', () => ({ loadAsync: jest.fn(), unloadAsync: jest.fn(async () => {}) }));
jest.mock('platform/src/files/files', () => ({
  files: { cacheDirectory: '/cache', stat: jest.fn(), download: jest.fn(), remove: jest.fn() },
}));

const font = { font_family: '标准宋体 Bold', font_url: 'https://cdn.example/song.otf' };
const HASHED = /^\/cache\/fonts\/[0-9a-f]{64}\.ttf$/;

it.each([
  ['a plain name', font.font_family, '/cache/fonts/标准宋体 Bold.ttf'],
  ['a name that points outside the folder', '../../databases/user', HASHED],
  ['a name that is too long', '宋'.repeat(100), HASHED],
  ['the URL of a font without a name', '', HASHED],
])('builds a safe path from %s', (_case, font_family, expected) => {
  expect(getFontPath({ ...font, font_family })).toEqual(
    typeof expected === 'string' ? expected : expect.stringMatching(expected),
  );
});

it('deletes a file that is not a font', async () => {
  jest.mocked(files.stat).mockResolvedValue({ size: 500, modifiedAt: 0 });
  jest.mocked(loadAsync).mockRejectedValue(new Error('no font'));
  await expect(loadFont(font, () => {})).rejects.toThrow('no font');
  expect(files.remove).toHaveBeenCalledWith('/cache/fonts/标准宋体 Bold.ttf');
});
