import { staticResource } from '../core/api/creationConfigApi';
import { read } from '../core/utils/schema';
import { EMPTY_NOVEL_CONFIG } from './novelConfig';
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

it('an incomplete theme or preview does not change the previews of other themes', () => {
  const config = read(staticResource, {
    ai_roll_tmp_list: [
      { name: 'night.jpg' },
      { name: 'paper.jpg', color: '#000000' },
      { name: 'sea.jpg', color: '#FFFFFF' },
    ],
    ai_roll_list: [{ link: 'small/night.jpg' }, {}, { link: 'small/sea.jpg' }],
  });
  expect(listThemes(config, EMPTY_NOVEL_CONFIG).map(({ preview }) => preview)).toEqual(['paper.jpg', 'small/sea.jpg']);
});
