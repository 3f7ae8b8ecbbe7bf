import type { MediaLimitConfig } from '../core/api/taskApi';
import type { MediaKind } from '../media/mediaKinds';
import { findBrokenLimit, type SizedAttachment } from './attachmentLimits';

/** By default a full HD video of ten seconds and 5 bytes. */
function createFile(id: string, changes: Partial<SizedAttachment> = {}, kind: MediaKind = 'video'): SizedAttachment {
  const metadata = { width: 1920, height: 1080, duration: 10, size: 0, bytes: 5 };
  const names = { uri: `file:///${id}.mp4`, originUri: '', displayName: id };
  return { id, ...names, ...metadata, file_type: kind, mediaType: kind, ...changes };
}
const createImage = (id: string, changes: Partial<SizedAttachment> = {}) =>
  createFile(id, { duration: 0, ...changes }, 'image');

const one = [createFile('a')];
const two = [createFile('a'), createFile('b')];
const wrongCount = '视频数量不符合要求';
const wrongFile = '视频素材不符合要求';

it.each<[string, Omit<MediaLimitConfig, 'task_type'>, SizedAttachment[], string[]]>([
  ['files without a limit', {}, two, []],
  ['files with limits of 0', { video: { max_count: 0, max_size: 0, max_duration: 0 } }, two, []],
  ['a minimum count of missing images', { image: { min_count: 1 } }, one, []],
  ['too few files', { video: { min_count: 2 } }, one, [wrongCount]],
  ['too many files', { video: { max_count: 1 } }, two, [wrongCount, 'a', 'b']],
  [
    'too many files, with the message of the service',
    { video: { max_count: 1, tip: '最多1个视频' } },
    two,
    ['最多1个视频', 'a', 'b'],
  ],
  [
    'a file that is too large',
    { video: { max_size: 9 } },
    [createFile('a'), createFile('b', { bytes: 10 })],
    [wrongFile, 'b'],
  ],
  [
    'a file of unknown size',
    { video: { max_size: 1, max_total_size: 1 } },
    [createFile('a', { bytes: undefined })],
    [],
  ],
  ['files that are too large together', { video: { max_size: 9, max_total_size: 9 } }, two, [wrongFile, 'a', 'b']],
  ['a video that is too short', { video: { min_duration: 11 } }, one, [wrongFile, 'a']],
  ['a video that is too long', { video: { max_duration: 9 } }, one, [wrongFile, 'a']],
  [
    'a video of unknown duration',
    { video: { max_total_duration: 99 } },
    [createFile('a', { duration: 0 })],
    [wrongFile, 'a'],
  ],
  ['videos that are too long together', { video: { max_total_duration: 19 } }, two, [wrongFile, 'a', 'b']],
  ['a format in upper case', { video: { format: [' .MP4'] } }, one, []],
  ['a format that is not allowed', { video: { format: ['mov'] } }, one, [wrongFile, 'a']],
  ['an image of any format', { image: { format: ['png'] } }, [createImage('a')], []],
  ['the maximum resolution', { video: { resolution: ['720p', '1080p'] } }, one, []],
  ['a resolution that is too high', { video: { resolution: ['720p'] } }, one, [wrongFile, 'a']],
  ['a 4K video', { video: { resolution: ['4K'] } }, [createFile('a', { width: 3840, height: 2160 })], []],
  ['an uploaded file', { video: { max_duration: 1 } }, [createFile('a', { uri: 'https://cdn/a.mp4' })], []],
  [
    'images before videos',
    { image: { max_size: 1 }, video: { max_size: 1 } },
    [createFile('a'), createImage('b')],
    ['图片素材不符合要求', 'b'],
  ],
])('checks %s', (_case, limits, attachments, expected) => {
  const broken = findBrokenLimit({ task_type: 209, ...limits }, attachments);
  expect(broken ? [broken.reason, ...broken.ids] : []).toEqual(expected);
});
