import { appendLink } from '../../components/LinkField';
import { GuideVideoStorage } from '../../core/storage/keyValueStores';
import type { PickedMediaAsset } from '../../media/mediaKinds';
import { findReferenceProblem, getReferenceSource } from './referenceVideo';

const MEGABYTE = 1024 * 1024;

it.each([
  ['over the limit of the service', 50, 60, '视频大小超过 50MB，请重新选择'],
  ['over the limit of the tool', 200, 101, '视频大小不能超过100MB'],
  ['over both', 100, 101, '视频大小超过 100MB，请重新选择'],
  ['of the maximum size', 0, 100, undefined],
])('checks a video %s', async (_case, limit, megabytes, problem) => {
  GuideVideoStorage.set('guideVideo', JSON.stringify({ video_max_size: limit * 1024 }));
  const video = { id: '1', uri: 'file:///a.mp4', fileSize: megabytes * MEGABYTE } as PickedMediaAsset;
  expect(await findReferenceProblem(video)).toBe(problem);
});

it('appends pasted links in new lines, without white space', () => {
  expect(appendLink('abc  ', '看 https://b')).toBe('abc\n看 https://b');
  expect(appendLink(' ', 'https://b')).toBe('https://b');
  expect(getReferenceSource({ kind: 'link', link: ' \n' })).toBe('');
});
