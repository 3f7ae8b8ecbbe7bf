import { hashRequest } from './hashRequest';

type Request = { extra?: string; [field: string]: unknown };

it.each<[string, Request, Request, boolean]>([
  ['the same for another description', { title: '雨巷', extra: 'a' }, { title: '雨巷', extra: 'b' }, true],
  [
    'the same when the URL of a file has a new signature',
    { play_url: 'https://cdn.test/1.mp4?sign=a' },
    { play_url: 'https://cdn.test/1.mp4?sign=b' },
    true,
  ],
  [
    'the same when a file was uploaded again after midnight',
    { video_urls: ['https://cdn.test/resources/upload/2027-01-01/a1.mp4'] },
    { video_urls: ['https://cdn.test/resources/upload/2027-01-02/a1.mp4'] },
    true,
  ],
  [
    'different for another episode at the same path',
    { play_url: 'https://cdn.test/1.mp4?episode=1' },
    { play_url: 'https://cdn.test/1.mp4?episode=2' },
    false,
  ],
])('the hash is %s', (_case, first, second, isSame) => {
  expect(hashRequest(first) === hashRequest(second)).toBe(isSame);
});
