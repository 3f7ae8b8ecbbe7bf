import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Api, Call } from '../api.ts';
import { getPackagingRules } from '../packaging.ts';
import { getSampleUrl } from '../samples.ts';
import { CHINESE, ENGLISH, listFonts, listMusic, listVoices, THAI } from '../toolOptions.ts';

const { HIGH_MIX, ORIGINAL_NARRATION, OVERSEAS_HIGH_MIX } = TASK_TYPES;

/** `video`: name of an example in public/samples. */
type Technique = { name: string; description?: string; video?: string };

const createTechnique = (name: string, description: string, video: string): Technique => ({ name, description, video });

const REMIX_TECHNIQUES = [
  createTechnique('高潮前置', '把全剧最抓人的一幕放到开头，再从头讲起，适合节奏快的爽剧', 'lane'),
  createTechnique('悬念倒叙', '先给结局，留下一个问题，让观众为了答案看到最后', 'morning'),
  createTechnique('冲突集锦', '只留下人物正面交锋的段落，一场接一场，不给喘息', 'noodles'),
  createTechnique('人物线', '跟着一个角色走完全程，适合人设鲜明的剧', 'nap'),
  createTechnique('顺序精剪', '保留原来的顺序，剪去空镜和重复的对白', 'train'),
  { name: '名场面合集' },
];

const NARRATION_STYLES = [
  createTechnique('悬疑紧张', '压低声音慢慢讲，在关键处停顿，适合悬疑和反转', 'lane'),
  createTechnique('幽默吐槽', '边看边吐槽，替观众说出心里话', 'nap'),
  createTechnique('情感共鸣', '从人物的感受讲起，适合家庭和爱情', 'noodles'),
  createTechnique('热血激昂', '短句快语，配上高燃音乐，适合逆袭和打斗', 'train'),
];

type Workbench = {
  techniqueLabel: string;
  techniques: Technique[];
  declarations: string[];
  languages: (typeof CHINESE)[];
};

const DECLARATIONS = ['暂不添加', '虚构演绎，仅供娱乐', '影视效果，请勿模仿', '剧情演绎，请树立正确价值观'];

const WORKBENCHES: { [taskType: number]: Workbench | undefined } = {
  [HIGH_MIX]: { techniqueLabel: '剪辑手法', techniques: REMIX_TECHNIQUES, declarations: DECLARATIONS, languages: [] },
  [ORIGINAL_NARRATION]: {
    techniqueLabel: '解说风格',
    techniques: NARRATION_STYLES,
    declarations: DECLARATIONS,
    languages: [],
  },
  [OVERSEAS_HIGH_MIX]: {
    techniqueLabel: '剪辑手法',
    techniques: REMIX_TECHNIQUES,
    declarations: ['暂不添加', 'Fictional story, for entertainment only', 'Performed by professionals, do not imitate'],
    languages: [ENGLISH, CHINESE, THAI],
  },
};

const createField = (name: string, label: string, ...config_fields: string[]) => ({
  name,
  label,
  config_fields: [name, ...config_fields],
});

function getPageConfig(
  call: Call,
  task_type: number,
  { techniqueLabel, techniques, declarations, languages }: Workbench,
) {
  const language_list = languages.map(({ lang_code: code, lang_name: name }) => ({ name, code }));
  const [originalLanguage] = language_list;
  return {
    task_type,
    field_list: [
      createField('editing_technique_list', techniqueLabel),
      createField('background_music_list', '背景音乐', 'volume'),
      createField('video_options', '视频设置', 'resolution_list', 'ratio_list', 'duration', 'count_list'),
      createField('smart_narration', '智能旁白'),
      createField('voice_list', '配音', 'volume'),
      createField('font_list', '字幕字体'),
      createField('deduplication', '智能包装'),
      createField('title', '剧名'),
      createField('declaration_list', '声明文案'),
      ...(originalLanguage ? [createField('language_list', '原片语言'), createField('subtitle_list', '字幕语言')] : []),
    ],
    defaults: {
      editing_technique: techniques[0]?.name,
      music_name: '跌宕起伏',
      font_name: 'HeiTi-Bold',
      voice_id: 'BV437_streaming',
      smart_narration: task_type === ORIGINAL_NARRATION,
      resolution: 720,
      count: 1,
      declaration: declarations[1],
      ...(originalLanguage && { language: originalLanguage.code, subtitle: CHINESE.lang_code }),
    },
    editing_technique_list: techniques.map(({ name, description, video }, index) => ({
      name,
      value: `style_${index + 1}`,
      description,
      example_video_url: video && getSampleUrl(call, `${video}.mp4`),
    })),
    background_music_list: listMusic(call),
    voice_list: listVoices(call),
    volume: { switch: true, default_music_volume: 0.3, default_voice_volume: 1.5 },
    resolution_list: ['720', '1080'],
    count_list: ['1', '2', '3'],
    duration: { name: '3~5分钟', description: '成片时长随剧情而定，一般在 3 到 5 分钟' },
    title: { name: '剧名', placeholder: '请输入剧名', textMax: 20 },
    declaration_list: declarations,
    ...(originalLanguage && { language_list, subtitle_list: language_list }),
    font_list: [{ font_info: listFonts(call) }],
    smart_narration: {
      options: [
        { name: '添加', value: true },
        { name: '不添加', value: false },
      ],
      help_url: getSampleUrl(call, 'noodles.mp4'),
    },
    deduplication: [{ name: 'smart_eq', value: true }],
    support_episode_import: true,
    support_cloud_material: task_type !== OVERSEAS_HIGH_MIX,
  };
}

export function registerDramaWorkbench(api: Api) {
  api.get('/api/system/creation/drama/config', (call) => {
    const taskType = Number(call.query.task_type);
    const workbench = WORKBENCHES[taskType];
    return {
      category_list: workbench ? [getPageConfig(call, taskType, workbench)] : [],
      deduplicationV20: getPackagingRules(taskType),
    };
  });
}
