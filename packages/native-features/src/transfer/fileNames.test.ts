import { renderHook } from '@testing-library/react-native';
import { getFileName, useFileNames } from './fileNames';

const openPage = (...files: string[]) =>
  renderHook(() => useFileNames(() => files.map((uri, index) => ({ uri, name: `第${index + 1}张图片` }))));

it('uses the name from the last opened page that contains the file', async () => {
  const lowerPage = await openPage('file:///cup.jpg', 'file:///bag.jpg');
  const upperPage = await openPage('file:///bag.jpg');
  expect(['/bag.jpg', '/cup.jpg', '/lamp.jpg'].map(getFileName)).toEqual(['第1张图片', '第1张图片', '素材']);
  await upperPage.unmount();
  expect(getFileName('/bag.jpg')).toBe('第2张图片');
  await lowerPage.unmount();
  expect(getFileName('/bag.jpg')).toBe('素材');
});
