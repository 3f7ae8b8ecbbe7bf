/** Packaging technique → its name in the app. */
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
