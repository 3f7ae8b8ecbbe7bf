import { renderHook } from '@testing-library/react-native';
import { getFileLabel, useFileLabels } from './fileLabels';

const openPage = (...files: string[]) =>
  renderHook(() => useFileLabels(() => files.map((uri, index) => ({ uri, label: `第${index + 1}张图片` }))));

it('uses the name from the last opened page that contains the file', async () => {
  const lowerPage = await openPage('file:///cup.jpg', 'file:///bag.jpg');
  const upperPage = await openPage('file:///bag.jpg');
  expect(['/bag.jpg', '/cup.jpg', '/lamp.jpg'].map(getFileLabel)).toEqual(['第1张图片', '第1张图片', '素材']);
  await upperPage.unmount();
  expect(getFileLabel('/bag.jpg')).toBe('第2张图片');
  await lowerPage.unmount();
  expect(getFileLabel('/bag.jpg')).toBe('素材');
});
