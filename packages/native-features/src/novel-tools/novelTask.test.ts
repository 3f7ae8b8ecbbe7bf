import { StaticResourceResponseDefaultData as config } from '../creation-settings/builtInStaticResource';
import { NO_CHOICES } from './novelChoices';
import { type NovelSettings, suggestSettings, withOwnVoices } from './novelSettings';
import { CHAT, COMIC, FEEDING, type NovelTool, ROLLING } from './novelTools';

const TEXT = '他说：“走。”\n';
const untouched = suggestSettings({}, NO_CHOICES);

const describeTask = (tool: NovelTool, changes: Partial<NovelSettings> = {}) => {
  const settings = { ...suggestSettings(tool.getOffer(config, NO_CHOICES), NO_CHOICES), ...tool.usual, ...changes };
  return tool.describe(TEXT, { config, choices: NO_CHOICES, settings });
};

it.each<[string, NovelTool, Partial<NovelSettings>, object]>([
  [
    'no music and no declaration',
    COMIC,
    { isMusicOn: false, statement: '不添加自主声明' },
    { bg_sound_options: { audio_url: '', volume: '0.3' }, declaration_options: { text: '' } },
  ],
  ['a name', COMIC, { title: '长夜' }, { novel_options: { name: '《长夜》', text: TEXT, image_style: 1 } }],
  [
    'an alias, a category and a faster voice',
    FEEDING,
    { title: '长夜', category: 'cooking' },
    { novel_options: { name: '长夜', feed_category: 'cooking', is_rewrite: true }, voice_options: { speed: '1.5' } },
  ],
  [
    'a still watermark',
    FEEDING,
    { watermark: { ...untouched.watermark, selectedType: 'static', transparencyType: 'senior' } },
    { watermark_options: { watermarkType: 2, watermarkText: '', transparencyValue: 0.4 } },
  ],
  [
    'nobody’s name',
    CHAT,
    {},
    {
      tweet_novel_options: {
        texts: '"他说：“走。”\\n"',
        novel_options: { sender_right_name: '主角', sender_left_name: '配角' },
      },
    },
  ],
  [
    'a theme that is gone',
    ROLLING,
    { theme: 99, rewrite: 1 },
    { tweet_novel_options: { is_rewrite: true, novel_options: { bg_url: '', text_color: '' } } },
  ],
])('asks for %s', (_wish, tool, changes, options) => {
  expect(describeTask(tool, changes)).toMatchObject(options);
});

it('puts the app’s own voices first, each once', () => {
  const [own] = config.voice_feed_list?.find(({ label_name }) => label_name === '男声')?.list ?? [];
  const other = { voice_id: '1', voice_name: '擎苍', audio_link: '' };
  const voices = withOwnVoices([
    { label_name: '男声', list: [other] },
    { label_name: '童声', list: [other] },
  ]);
  expect(voices.map(({ list }) => list)).toEqual([[own, other], [other]]);
  expect(withOwnVoices(voices)).toEqual(voices);
});
