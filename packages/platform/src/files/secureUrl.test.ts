import { toSecureUrl } from './secureUrl';

it.each([
  ['http://cdn.test/a.mp4?from=http://b', 'https://cdn.test/a.mp4?from=http://b'],
  ['HTTP://127.0.0.1.cdn.test/', 'https://127.0.0.1.cdn.test/'],
  ['http://127.0.0.1:8787/samples/a.mp4', 'http://127.0.0.1:8787/samples/a.mp4'],
  ['http://localhost', 'http://localhost'],
  ['file:///cache/a.mp4', 'file:///cache/a.mp4'],
])('%s becomes %s', (uri, expected) => {
  expect(toSecureUrl(uri)).toBe(expected);
});

it('keeps HTTP if the browser has loaded the app itself over HTTP', () => {
  Object.assign(globalThis, { location: { protocol: 'http:' } });
  expect(toSecureUrl('http://desk:8787/samples/a.mp4')).toBe('http://desk:8787/samples/a.mp4');
  Reflect.deleteProperty(globalThis, 'location');
});
