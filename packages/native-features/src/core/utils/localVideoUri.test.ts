import { normalizeLocalVideoUriForPlayback } from './localVideoUri';

it.each([
  ['a plain name', 'file:///data/我的 视频#1.mp4', 'file:///data/%E6%88%91%E7%9A%84%20%E8%A7%86%E9%A2%91%231.mp4'],
  ['an encoded name', 'file:///data/%E6%88%91%20a%2fb.mp4', 'file:///data/%E6%88%91%20a%2Fb.mp4'],
  ['a stray percent sign', 'file:///data/100%/50% off%2f.mp4', 'file:///data/100%25/50%25%20off%2F.mp4'],
  ['an escape that is not valid UTF-8', 'file:///data/%ff.mp4', 'file:///data/%FF.mp4'],
  ['half of a surrogate pair', 'file:///data/\uD83D.mp4', 'file:///data/%EF%BF%BD.mp4'],
  ['a web URL', 'https://cdn.example/a b.mp4?x=100%', 'https://cdn.example/a b.mp4?x=100%'],
  ['a URI of the media library', 'content://media/external/12', 'content://media/external/12'],
])('normalizes %s', (_case, uri, expected) => {
  const playable = normalizeLocalVideoUriForPlayback(uri);
  expect(playable).toBe(expected);
  expect(normalizeLocalVideoUriForPlayback(playable)).toBe(expected);
});
