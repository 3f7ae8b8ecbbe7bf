import { renderHook } from '@testing-library/react-native';
import { getFileName, useFileNames } from './fileNames';

const open = (...files: string[]) =>
  renderHook(() => useFileNames(() => files.map((uri, place) => ({ uri, name: `第${place + 1}张图片` }))));

it('calls a file as the page does that was opened last, as long as it is open', async () => {
  const below = await open('file:///cup.jpg', 'file:///bag.jpg');
  const above = await open('file:///bag.jpg');
  expect(['/bag.jpg', '/cup.jpg', '/lamp.jpg'].map(getFileName)).toEqual(['第1张图片', '第1张图片', '素材']);
  await above.unmount();
  expect(getFileName('/bag.jpg')).toBe('第2张图片');
  await below.unmount();
  expect(getFileName('/bag.jpg')).toBe('素材');
});
