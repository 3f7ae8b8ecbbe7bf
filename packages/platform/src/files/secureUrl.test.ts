import { toSecureUrl } from './secureUrl';

it.each([
  ['http://cdn.test/a.mp4?from=http://b', 'https://cdn.test/a.mp4?from=http://b'],
  ['HTTP://127.0.0.1.cdn.test/', 'https://127.0.0.1.cdn.test/'],
  ['http://127.0.0.1:8787/samples/a.mp4', 'http://127.0.0.1:8787/samples/a.mp4'],
  ['http://localhost', 'http://localhost'],
  ['file:///cache/a.mp4', 'file:///cache/a.mp4'],
])('%s is opened at %s', (address, expected) => {
  expect(toSecureUrl(address)).toBe(expected);
});

it('stays as it is where a browser has the app itself without encryption', () => {
  Object.assign(globalThis, { location: { protocol: 'http:' } });
  expect(toSecureUrl('http://desk:8787/samples/a.mp4')).toBe('http://desk:8787/samples/a.mp4');
  Reflect.deleteProperty(globalThis, 'location');
});
