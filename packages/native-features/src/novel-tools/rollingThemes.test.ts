import { listThemes } from './rollingThemes';

const theme = { theme_bg: 'paper.jpg', theme_text_color: '#432F0E' };

it.each([
  ['missing', { theme_text_color_hex: '' }],
  ['empty', { theme_pre_bg: '', theme_text_color_hex: '' }],
])('a theme whose optional fields are %s has a preview and a text colour', (_case, fields) => {
  const tweet_novel_config = { scroll_theme_list: [{ ...theme, ...fields }] };
  expect(listThemes(undefined, { novel_feed_video_style_list: [], tweet_novel_config })).toEqual([
    { background: 'paper.jpg', preview: 'paper.jpg', color: '#432F0E', hexColor: '#432F0E' },
  ]);
});
