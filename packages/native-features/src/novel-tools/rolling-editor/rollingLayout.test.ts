import { getFallbackColor, parseLayout, type RollingLayout, serializeLayout } from './rollingLayout';

const LAYOUT: RollingLayout = {
  text: '他说：“走。”',
  background: 'https://a.test/paper.jpg',
  color: '#432F0E',
  isMusicOn: false,
  music: { music_name: '古风1', audio_link: 'https://a.test/1.mp3' },
  musicVolume: 0.6,
};
const { music: _music, ...withoutMusic } = LAYOUT;
const { text: _text, ...withoutText } = LAYOUT;
const { color: _color, ...withoutColor } = LAYOUT;

it.each<[string, string | undefined, Partial<RollingLayout>]>([
  ['an edited layout', serializeLayout(LAYOUT), LAYOUT],
  ['a layout without music', serializeLayout(withoutMusic), withoutMusic],
  ['a layout without a text colour', serializeLayout({ ...LAYOUT, color: '' }), withoutColor],
  ['an unedited text', '{"text":"他说：“走。”\\n她没动。"}', { text: '他说：走。\n\n她没动。\n\n' }],
  ['a missing layout', undefined, {}],
  [
    'a layout with an invalid text',
    JSON.stringify({ ...JSON.parse(serializeLayout(LAYOUT)), text: null }),
    withoutText,
  ],
  ['invalid JSON', '{"text":', {}],
])('reads %s', (_case, json, expected) => {
  expect(parseLayout(json)).toEqual(expected);
});

it.each([
  ['#FFFFFF', '#121212'],
  ['#432F0E', '#F7EAD0'],
  // Displayed as black
  ['', '#F7EAD0'],
])('text in "%s" gets the fallback colour %s', (textColor, fallbackColor) => {
  expect(getFallbackColor(textColor)).toBe(fallbackColor);
});
