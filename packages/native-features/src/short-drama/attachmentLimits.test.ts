import type { MediaLimitConfig } from '../core/api/taskApi';
import type { MediaKind } from '../media/mediaKinds';
import { findBrokenLimit, type SizedAttachment } from './attachmentLimits';

/** A film in full HD of ten seconds and 5 bytes, unless told otherwise. */
function file(id: string, more: Partial<SizedAttachment> = {}, kind: MediaKind = 'video'): SizedAttachment {
  const facts = { width: 1920, height: 1080, duration: 10, size: 0, bytes: 5 };
  const address = { uri: `file:///${id}.mp4`, originUri: '', displayName: id };
  return { id, ...address, ...facts, file_type: kind, mediaType: kind, ...more };
}
const image = (id: string, more: Partial<SizedAttachment> = {}) => file(id, { duration: 0, ...more }, 'image');

const one = [file('a')];
const two = [file('a'), file('b')];
const wrongCount = '视频数量不符合要求';
const unfit = '视频素材不符合要求';

it.each<[string, Omit<MediaLimitConfig, 'task_type'>, SizedAttachment[], string[]]>([
  ['no limit', {}, two, []],
  ['limits of 0', { video: { max_count: 0, max_size: 0, max_duration: 0 } }, two, []],
  ['a least number of what is not there', { image: { min_count: 1 } }, one, []],
  ['too few', { video: { min_count: 2 } }, one, [wrongCount]],
  ['too many', { video: { max_count: 1 } }, two, [wrongCount, 'a', 'b']],
  ['the service’s own words', { video: { max_count: 1, tip: '最多1个视频' } }, two, ['最多1个视频', 'a', 'b']],
  ['one too large', { video: { max_size: 9 } }, [file('a'), file('b', { bytes: 10 })], [unfit, 'b']],
  ['one of unknown size', { video: { max_size: 1, max_total_size: 1 } }, [file('a', { bytes: undefined })], []],
  ['too large together', { video: { max_size: 9, max_total_size: 9 } }, two, [unfit, 'a', 'b']],
  ['too short', { video: { min_duration: 11 } }, one, [unfit, 'a']],
  ['too long', { video: { max_duration: 9 } }, one, [unfit, 'a']],
  ['of unknown length', { video: { max_total_duration: 99 } }, [file('a', { duration: 0 })], [unfit, 'a']],
  ['too long together', { video: { max_total_duration: 19 } }, two, [unfit, 'a', 'b']],
  ['a format in other letters', { video: { format: [' .MP4'] } }, one, []],
  ['another format', { video: { format: ['mov'] } }, one, [unfit, 'a']],
  ['any format of a picture', { image: { format: ['png'] } }, [image('a')], []],
  ['a short side as allowed', { video: { resolution: ['720p', '1080p'] } }, one, []],
  ['too many pixels', { video: { resolution: ['720p'] } }, one, [unfit, 'a']],
  ['4K', { video: { resolution: ['4K'] } }, [file('a', { width: 3840, height: 2160 })], []],
  ['what is on the web', { video: { max_duration: 1 } }, [file('a', { uri: 'https://cdn/a.mp4' })], []],
  [
    'pictures before films',
    { image: { max_size: 1 }, video: { max_size: 1 } },
    [file('a'), image('b')],
    ['图片素材不符合要求', 'b'],
  ],
])('%s', (_case, limits, attachments, expected) => {
  const broken = findBrokenLimit({ task_type: 209, ...limits }, attachments);
  expect(broken ? [broken.reason, ...broken.ids] : []).toEqual(expected);
});
