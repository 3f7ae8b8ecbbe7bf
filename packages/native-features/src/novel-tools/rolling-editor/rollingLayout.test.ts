import { getPaperColor, type RollingLayout, readLayout, writeLayout } from './rollingLayout';

const LAYOUT: RollingLayout = {
  text: '他说：“走。”',
  background: 'https://a.test/paper.jpg',
  color: '#432F0E',
  isMusicOn: false,
  music: { music_name: '古风1', audio_link: 'https://a.test/1.mp3' },
  musicVolume: 0.6,
};
const { music: _music, ...silent } = LAYOUT;
const { text: _text, ...speechless } = LAYOUT;

it.each<[string, string | undefined, Partial<RollingLayout>]>([
  ['an edited layout', writeLayout(LAYOUT), LAYOUT],
  ['one without music', writeLayout(silent), silent],
  ['the text alone', '{"text":"他说：“走。”\\n她没动。"}', { text: '他说：走。\n\n她没动。\n\n' }],
  ['nothing stored', undefined, {}],
  ['one without a readable text', JSON.stringify({ ...JSON.parse(writeLayout(LAYOUT)), text: null }), speechless],
  ['something broken', '{"text":', {}],
])('reads %s', (_case, stored, expected) => {
  expect(readLayout(stored)).toEqual(expected);
});

it.each([
  ['#FFFFFF', '#121212'],
  ['#432F0E', '#F7EAD0'],
  // Shows as black.
  ['', '#F7EAD0'],
])('text of the colour "%s" stands on %s', (textColor, paperColor) => {
  expect(getPaperColor(textColor)).toBe(paperColor);
});
