import { createVideoSource } from './videoSource';

const appUserAgent = expect.stringMatching(/^com\.quillmere\.nemb\/\S* AndroidXMedia3\/1\.4\.0$/);

it.each([
  ['sends the app’s name', undefined, { 'User-Agent': appUserAgent }],
  ['adds headers', { Referer: 'https://a.example' }, { 'User-Agent': appUserAgent, Referer: 'https://a.example' }],
  ['allows another user agent', { 'User-Agent': 'Desktop' }, { 'User-Agent': 'Desktop' }],
])('%s', (_case, headers, expected) => {
  expect(createVideoSource('https://cdn.example/a.mp4', headers).headers).toEqual(expected);
});

it.each([
  ['https://cdn.example/a.mp4', true],
  ['file:///data/a.mp4', false],
])('caches %s: %s', (uri, expected) => {
  expect(createVideoSource(uri).useCaching).toBe(expected);
});
