import { isAudioExtensionAllowed } from './audioExtension';

it.each([
  ['a name in capitals', 'voice.MP3', '', true],
  ['another kind of file', 'voice.m4a', 'file:///voice.mp3', false],
  ['a name without an ending', 'voice', 'file:///voice.mp3', false],
  ['a name with marks of its own', 'take #1.mp3', '', true],
  ['a name that is an address', 'https://h/v1.2/a.wav?x=1.5#t', '', true],
  ['a blank name', '  ', 'file:///a%2Emp3', true],
  ['an address with a query', undefined, 'https://h/a.wav?next=/b.txt', true],
  ['a broken address', undefined, 'file:///100%.wav', true],
  ['nothing at all', undefined, undefined, false],
])('%s', (_case, name, uri, expected) => {
  expect(isAudioExtensionAllowed(name, uri, ['.mp3', '.Wav'])).toBe(expected);
});

it('allows everything without a list', () => {
  expect(isAudioExtensionAllowed('a.txt', undefined, [])).toBe(true);
});
