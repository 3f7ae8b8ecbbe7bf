import type { PickedMediaAsset } from '../media/mediaKinds';
import { addAttachments, getMentionName, removeAttachment } from './attachments';

const createFile = (id: string, kind: PickedMediaAsset['file_type'], more: Partial<PickedMediaAsset> = {}) => ({
  id,
  uri: `file:///${id}`,
  originUri: '',
  width: 0,
  height: 0,
  duration: 0,
  size: 0,
  mediaType: kind,
  file_type: kind,
  ...more,
});
const song = { filename: 'song.mp3', size: 7 };

it('numbers attachments by kind, without duplicates or gaps', () => {
  const first = addAttachments([], [createFile('1', 'image'), createFile('2', 'image'), createFile('1', 'video')]);
  const all = addAttachments(first, [
    createFile('2', 'image'),
    createFile('a', 'audio', song),
    createFile('b', 'audio', song),
    createFile('c', 'audio', { ...song, size: 8 }),
  ]);
  expect(all.map(getMentionName)).toEqual(['图片1', '图片2', '视频1', '音频1', '音频2']);
  expect(removeAttachment(all, '2').map(({ id, displayName }) => [id, displayName])).toEqual([
    ['1', '图片1'],
    ['1', '视频1'],
    ['a', '音频1'],
    ['c', '音频2'],
  ]);
});

it.each([
  ['图1', '图片1'],
  ['图 12', '图片12'],
  ['图片  3', '图片3'],
  ['图片3', '图片3'],
  ['视频1', '视频1'],
  ['图1的背景', '图1的背景'],
])('mentions %s as %s', (displayName, expected) => {
  expect(getMentionName({ ...createFile('1', 'image'), displayName })).toBe(expected);
});
