import { type Api, type Call, Refusal } from '../api.ts';
import { sample } from '../samples.ts';

const SMART_PACKAGING = 4;
const HIGH_MIX = 10;
const ORIGINAL_NARRATION = 14;
const OVERSEAS_HIGH_MIX = 22;

const voices = (call: Call) => {
  const group = (label_name: string, names: Record<string, string>) => ({
    label_name,
    list: Object.entries(names).map(([voice_id, voice_name]) => ({
      voice_id,
      voice_name,
      audio_link: sample(call, `tools/voices/${voice_id}.mp3`),
      voice_emotion: '',
    })),
  });
  return [
    group('男声', { BV437_streaming: '解说小帅', BV701_streaming: '擎苍', BV033_streaming: '温柔小哥' }),
    group('女声', { BV700_streaming: '灿灿', BV005_streaming: '活泼女声', BV115_streaming: '古风少御' }),
  ];
};

const music = (call: Call) => [
  { music_name: '跌宕起伏', audio_link: sample(call, 'tools/music/triumph.mp3') },
  { music_name: '舒缓悠长', audio_link: sample(call, 'tools/music/calm.mp3') },
  { music_name: '治愈系', audio_link: sample(call, 'tools/music/sweet.mp3') },
];

const TOPICS = ['#短剧推荐', '#热门短剧', '#追剧日常'];

const technique = (id: string, name: string, default_enabled = false) => ({ id, name, default_enabled });

/** The rules by which a tool packages its videos. */
const packagingRules = (task_type: number) => ({
  rule_version: '2027.1',
  task_type,
  min_enabled_items: 1,
  max_enabled_items: 5,
  technique_categories: [
    {
      id: 'picture',
      name: '画面',
      techniques: [
        technique('filter', '智能滤镜', true),
        technique('scale', '智能缩放', true),
        technique('mirror', '智能镜像'),
        technique('sweep', '智能扫光'),
      ],
    },
    {
      id: 'decoration',
      name: '装饰',
      techniques: [technique('sticker', '智能贴纸', true), technique('ending', '结尾引导')],
    },
    { id: 'sound', name: '声音', techniques: [technique('speed', '智能变速'), technique('no-music', '去除原音乐')] },
  ],
  system_strategies: [
    { id: 'balanced', name: '均衡', is_default: true, technique_ids: ['filter', 'scale', 'sticker'] },
    { id: 'strong', name: '强力', is_default: false, technique_ids: ['filter', 'scale', 'sweep', 'sticker', 'speed'] },
  ],
  random_excluded_technique_ids: ['ending'],
  risk_technique_ids: ['mirror'],
  recommend_topic_type: TOPICS,
});

const EDITING_TECHNIQUES = ['高潮前置', '悬念倒叙', '冲突集锦'];
const NARRATION_STYLES = ['悬疑紧张', '幽默吐槽', '情感共鸣'];

/** What the tools offer to choose from. Voices, music and the like are missing: the app has them built in. */
const creationConfig = ({ query }: Call) => {
  const taskType = Number(query.task_type);
  return {
    recommend_topic_type: TOPICS,
    editing_technique_list: [HIGH_MIX, OVERSEAS_HIGH_MIX].includes(taskType) ? EDITING_TECHNIQUES : [],
    explanation_style_list: taskType === ORIGINAL_NARRATION ? NARRATION_STYLES : [],
    deduplicationV20: packagingRules(taskType),
  };
};

const LANGUAGES = [
  { name: '中文', code: 'zh-CN' },
  { name: '英语', code: 'en-US' },
  { name: '泰语', code: 'th-TH' },
];

const field = (name: string, label: string) => ({ name, label, config_fields: [name] });

/** The drama workbench's page for one task type. */
function workbenchPage(call: Call, task_type: number) {
  const isOverseas = task_type === OVERSEAS_HIGH_MIX;
  return {
    task_type,
    field_list: [
      field('editing_technique_list', task_type === ORIGINAL_NARRATION ? '解说风格' : '剪辑手法'),
      field('background_music_list', '背景音乐'),
      field('video_options', '视频设置'),
      field('smart_narration', '智能旁白'),
      field('voice_list', '配音'),
      field('deduplication', '智能包装'),
      field('title', '剧名'),
      field('declaration_list', '声明'),
      ...(isOverseas ? [field('language_list', '原片语言'), field('subtitle_list', '字幕语言')] : []),
    ],
    defaults: { resolution: 720, count: 1, smart_narration: false, declaration: '剧情虚构，请勿模仿' },
    editing_technique_list: (task_type === ORIGINAL_NARRATION ? NARRATION_STYLES : EDITING_TECHNIQUES).map((name) => ({
      name,
      value: name,
      description: `用“${name}”的方式重新编排剧集`,
      example_video_url: sample(call, 'lane.mp4'),
    })),
    background_music_list: music(call),
    voice_list: voices(call),
    volume: { switch: true, default_music_volume: 0.2, default_voice_volume: 1.5 },
    resolution_list: [720, 1080],
    count_list: [1, 2, 3],
    duration: { name: '3~5分钟', description: '成片时长由剧情决定' },
    title: { name: '剧名', placeholder: '请输入剧名', textMax: 20 },
    declaration_list: ['暂不添加', '剧情虚构，请勿模仿', '影视效果，请勿当真'],
    subtitle_list: isOverseas ? LANGUAGES : [],
    language_list: isOverseas ? LANGUAGES : [],
    font_list: [],
    smart_narration: {
      options: [
        { name: '不添加', value: false },
        { name: '添加', value: true },
      ],
      help_url: sample(call, 'noodles.mp4'),
    },
    deduplication: [{ name: 'smart_eq', value: true }],
    support_episode_import: true,
    support_cloud_material: !isOverseas,
  };
}

const EPISODES = Array.from({ length: 12 }, (_, index) => index + 1);
const EPISODE_BYTES = 18_874_368;

/** The episodes of a drama, or the files behind a cloud drive link. */
function findMaterial(call: Call) {
  const { task_id, baidu_material = '', episodes } = call.body;
  if (episodes) return { baidu_material, selected_episode: episodes };
  if (!task_id) {
    if (!/https?:\/\/\S+/.test(baidu_material)) throw new Refusal('链接无效，请检查后重试');
    const files = EPISODES.map((number) => `第${String(number).padStart(2, '0')}集.mp4`);
    return {
      baidu_material,
      selected_episode: files.map((file_name) => ({
        sort_id: 0,
        baidu_wp_path: `/短剧/${file_name}`,
        file_name,
        size: EPISODE_BYTES,
      })),
    };
  }
  return {
    baidu_material,
    selected_episode: EPISODES.map((sort_id) => ({
      sort_id,
      play_url: sample(call, `train.mp4?drama=${task_id}&episode=${sort_id}`),
      baidu_wp_path: '',
      file_name: '',
      size: EPISODE_BYTES,
    })),
  };
}

export function registerCreationConfig(api: Api) {
  api.get('/api/system/creation/config', creationConfig);
  api.get('/api/deduplication/v2/config', () => packagingRules(SMART_PACKAGING));
  api.get('/api/system/creation/drama/config', (call) => {
    const taskType = Number(call.query.task_type);
    return { category_list: [workbenchPage(call, taskType)], deduplicationV20: packagingRules(taskType) };
  });
  api.post('/api/v1/ai_feed/material', findMaterial);
}
