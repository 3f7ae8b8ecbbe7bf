/**
 * The service's codes of the newer tools. The older ones are known by a tool number below 190. Screens pass either
 * on as `clipType`, and most tools submit it unchanged as `task_type`.
 */
export const TASK_TYPES = {
  COPYWRITING_EXTRACT: 190,
  COPYWRITING_REWRITE: 191,
  DIGITAL_HUMAN_CREATE: 192,
  VIDEO_GENERATE: 193,
  DRAMA_SHOP: 208,
  AI_SHORT_DRAMA: 209,
  HOT_VIDEO_REPLICATE: 212,
  AI_SHOP: 225,
  AI_COMIC: 240,
  AI_STORY_WEDDING: 255,
  AI_STORY_COUPLE: 256,
  AI_STORY_CHILDREN: 257,
  AI_STORY_LIFE_COPY: 258,
  AI_STORY_HISTORY: 259,
  AI_STORY_FOLK: 260,
  AI_STORY_IDIOM: 261,
} as const;

const COPYWRITING_TYPES: (number | undefined)[] = [TASK_TYPES.COPYWRITING_EXTRACT, TASK_TYPES.COPYWRITING_REWRITE];
/** Its result is the copy of a narration. */
export const isCopywriting = (taskType?: number) => COPYWRITING_TYPES.includes(taskType);

/** Tool number → the tool's name and its code in failure reports. */
export const moduleMap: { [clipType: number]: { module: string; code: number } | undefined } = {
  1: { module: '二创', code: 10 },
  2: { module: '文案提取', code: 18 },
  3: { module: '字幕消除', code: 14 },
  4: { module: '智能包装', code: 12 },
  5: { module: '视频提取', code: 17 },
  6: { module: '智能配音', code: 19 },
  7: { module: 'AI解说文案', code: 20 },
  8: { module: '无痕字幕消除', code: 13 },
  9: { module: '视频去水印', code: 16 },
  10: { module: '高燃混剪', code: 11 },
  11: { module: '加水印', code: 15 },
  12: { module: '智能去水印', code: 16 },
  13: { module: '智能标题', code: 21 },
  14: { module: '智能剪辑', code: 22 },
  16: { module: '滚动推文', code: 23 },
  17: { module: '对话推文', code: 24 },
  18: { module: 'AI漫剪', code: 25 },
  19: { module: '智能旁白', code: 26 },
  21: { module: '视频投喂', code: 28 },
  22: { module: '海外高燃混剪', code: 29 },
  23: { module: '海外智能旁白', code: 30 },
};

/** Packaging techniques and how the user reads them. */
export const DeduplicationStrategyZh = {
  smart_speed: '智能变速',
  smart_mod: '画面处理',
  smart_eq: '智能滤镜',
  smart_sweep: '智能扫光',
  smart_scale: '智能缩放',
  smart_sticker: '智能贴纸',
  md5: 'md5',
  smart_metadata: '视频指纹',
  smart_mirror: '智能镜像',
  smart_effect: '智能特效',
  pause_popup_options: '暂停弹窗',
  floating_popup_options: '模拟悬浮弹窗',
  ending_guide_options: '结尾引导',
  crop_transform_options: '画面裁剪',
  blessing_options: '吉利话祝福',
  bgm_remove_options: 'bgm去除',
};

export type DeduplicationStrategy = keyof typeof DeduplicationStrategyZh;
