import { createVideoSource } from './videoSource';

const ownAgent = expect.stringMatching(/^com\.quillmere\.nemb\/\S* AndroidXMedia3\/1\.4\.0$/);

it.each([
  ['names the app', undefined, { 'User-Agent': ownAgent }],
  ['adds headers', { Referer: 'https://a.example' }, { 'User-Agent': ownAgent, Referer: 'https://a.example' }],
  ['lets a page name another client', { 'User-Agent': 'Desktop' }, { 'User-Agent': 'Desktop' }],
])('%s', (_case, headers, expected) => {
  expect(createVideoSource('https://cdn.example/a.mp4', headers).headers).toEqual(expected);
});

it.each([
  ['https://cdn.example/a.mp4', true],
  ['file:///data/a.mp4', false],
])('caches %s: %s', (uri, expected) => {
  expect(createVideoSource(uri).useCaching).toBe(expected);
});
