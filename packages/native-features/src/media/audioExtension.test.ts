import { isAudioExtensionAllowed } from './audioExtension';

it.each([
  ['a name in upper case', 'voice.MP3', '', true],
  ['a name with another extension', 'voice.m4a', 'file:///voice.mp3', false],
  ['a name without an extension', 'voice', 'file:///voice.mp3', false],
  ['a name with a "#"', 'take #1.mp3', '', true],
  ['a name that is a URL', 'https://h/v1.2/a.wav?x=1.5#t', '', true],
  ['a blank name', '  ', 'file:///a%2Emp3', true],
  ['a URL with a query', undefined, 'https://h/a.wav?next=/b.txt', true],
  ['an invalid URI', undefined, 'file:///100%.wav', true],
  ['neither name nor URI', undefined, undefined, false],
])('checks %s', (_case, name, uri, expected) => {
  expect(isAudioExtensionAllowed(name, uri, ['.mp3', '.Wav'])).toBe(expected);
});

it('allows all files without a list', () => {
  expect(isAudioExtensionAllowed('a.txt', undefined, [])).toBe(true);
});
