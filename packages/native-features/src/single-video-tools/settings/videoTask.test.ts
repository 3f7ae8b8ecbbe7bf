import { StaticResourceResponseDefaultData as config } from '../../creation-settings/builtInStaticResource';
import { buildTaskParams, getInitialSound, INITIAL_SETTINGS, type SettingsTool, type VideoSettings } from './videoTask';

const LANGUAGES = { audioLanguage: 'en-US', subtitleLanguage: 'en-US' };
const PACKAGING = { deduplication_options: { smart_eq: true } };
const TRACK = config.background_music_list?.[0]?.audio_link;
const VOICE = 'BV437_streaming';

const build = (tool: SettingsTool, changes: Partial<VideoSettings> = {}) =>
  buildTaskParams(
    tool,
    7,
    { ...INITIAL_SETTINGS, ...LANGUAGES, ...getInitialSound(tool, config), ...changes },
    PACKAGING,
  );

const EPISODES = {
  crop_episode_options: { head: 0, tail: 0 },
  declaration_options: { text: '' },
  video_options: { quality: 1080, name: '' },
};
const HIGH_MIX = {
  ...EPISODES,
  bg_sound_options: { audio_url: TRACK, volume: '0.2' },
  narration_options: { switch: true, font_name: '' },
};

it.each<[SettingsTool, object]>([
  [
    'remix',
    {
      bg_sound_options: { audio_url: TRACK, bg_volume: '0.3' },
      voice_options: { vid: VOICE, volume: '3.0' },
      video_options: { quality: 1080 },
    },
  ],
  [
    'original',
    {
      ...EPISODES,
      bg_sound_options: { audio_url: TRACK, volume: '0.3' },
      voice_options: { vid: VOICE, volume: 3 },
      explanation_style_options: { value: '' },
    },
  ],
  ['highMix', { ...HIGH_MIX, editing_technique_options: { value: '' } }],
  [
    'overseaHighMix',
    { ...HIGH_MIX, abroad_options: { audio_input_language: 'en-US', subtitle_output_language: 'en-US' } },
  ],
  ['packaging', {}],
])('builds a request for the tool "%s" from the initial settings', (tool, options) => {
  expect(build(tool)).toEqual({ ...options, ...PACKAGING, task_type: 7 });
});

const SILENT = { isMusicOn: false, volumes: { musicVolume: 0.9, voiceVolume: 1.5 } };
const NO_SOUND = { voice: undefined, music: undefined, volumes: undefined };
it.each<[string, SettingsTool, Partial<VideoSettings>, object]>([
  ['no music', 'remix', SILENT, { bg_sound_options: { audio_url: '', bg_volume: '0.4' } }],
  ['no music', 'original', SILENT, { bg_sound_options: { audio_url: '', volume: '0.3' } }],
  ['a quieter voice', 'remix', SILENT, { voice_options: { vid: VOICE, volume: '1.5' } }],
  ['no voice', 'remix', NO_SOUND, { voice_options: { vid: '', volume: '2.0' } }],
  ['no voice', 'original', NO_SOUND, { voice_options: { vid: '', volume: 2 } }],
  ['no declaration', 'original', { statement: '不添加自主声明' }, { declaration_options: { text: '' } }],
  ['a declaration', 'original', { statement: '请勿模仿' }, { declaration_options: { text: '请勿模仿' } }],
  ['a title', 'highMix', { title: '重生' }, { video_options: { quality: 1080, name: '《重生》' } }],
  [
    'shorter episodes',
    'highMix',
    { crop: { startTime: 2, endTime: 5 } },
    { crop_episode_options: { head: 2, tail: 5 } },
  ],
  ['a style', 'highMix', { style: '悬念倒叙' }, { editing_technique_options: { value: '悬念倒叙' } }],
  [
    'no narration and a font',
    'highMix',
    { narration: 0, font: { font_family: 'Kai', font_url: 'https://a.test/kai.ttf' } },
    { narration_options: { switch: false, font_name: 'Kai' } },
  ],
])('sends %s for the tool "%s"', (_case, tool, changes, options) => {
  expect(build(tool, changes)).toMatchObject(options);
});

it('has no initial sound if the configuration has no voices', () => {
  expect(getInitialSound('remix', { ...config, voice_list: [] })).toEqual({});
});
