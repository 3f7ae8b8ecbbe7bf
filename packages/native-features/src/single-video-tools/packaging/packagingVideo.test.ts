import type { DeduplicationV2Snapshot } from '../../creation/packagingSubmission';
import { isPackagingVideoReady, readPackagingVideo, toPackagingHandOff } from './packagingVideo';

const LINK = 'https://videos.test/a.mp4?sign=a%2Fb';
const FILE = 'file:///cache/a.mp4';
const snapshot: DeduplicationV2Snapshot = {
  options: { rule_version: 7, items: [{ id: 'speed', enabled: true }] },
  validation: { taskType: 4, ruleVersion: 7, minEnabledItems: 1, maxEnabledItems: 3, techniqueIds: ['speed'] },
};

it.each([
  [
    'a link',
    { videoUrl: LINK, source: 'link', durationSeconds: '12.4' },
    { source: 'link', durationSeconds: 12.4 },
    true,
  ],
  ['an unknown source', { videoUrl: FILE, source: 'web', durationSeconds: '5' }, { source: 'local' }, true],
  ['a duration of 0', { videoUrl: FILE, durationSeconds: '0' }, { durationSeconds: undefined }, false],
  ['an invalid duration', { videoUrl: FILE, durationSeconds: '00:05' }, { durationSeconds: undefined }, false],
  ['an infinite duration', { videoUrl: FILE, durationSeconds: 'Infinity' }, {}, false],
  ['no URL', { durationSeconds: '5' }, { videoUrl: '' }, false],
])('reads route parameters with %s', (_case, params, expected, isReady) => {
  const video = readPackagingVideo(params);
  expect(video).toMatchObject(expected);
  expect(isPackagingVideoReady(video)).toBe(isReady);
});

it.each([
  [
    'a linked video with its URL as fingerprint',
    { videoUrl: LINK, source: 'link', durationSeconds: 12.4, faceImg: 'cover' } as const,
    ['#短剧'],
    [LINK],
    { duration: '00:12', faceImg: 'cover', recommend_topic_type: ['#短剧'] },
  ],
  [
    'a video from the album without a fingerprint',
    { videoUrl: FILE, source: 'local', duration: '62:05', durationSeconds: 3725 } as const,
    [],
    undefined,
    { duration: '62:05', recommend_topic_type: [] },
  ],
])('submits %s', (_case, video, topics, videoFingerprints, extra) => {
  const handOff = toPackagingHandOff(video, snapshot, topics);
  expect({ ...handOff, extra: JSON.parse(handOff.extra) }).toEqual({
    videoUrls: [video.videoUrl],
    videoFingerprints,
    params: { task_type: 4, deduplication_v2_options: snapshot.options },
    deduplicationV2Validation: snapshot.validation,
    extra,
  });
});
