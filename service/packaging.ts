import { ApiError, type Call } from './api.ts';

export const TOPICS = ['#短剧推荐', '#热门短剧', '#追剧日常'];

const createTechnique = (id: string, name: string, default_enabled = false) => ({ id, name, default_enabled });

/** The techniques that a tool offers for 智能包装, and how many the user can select. */
export const getPackagingRules = (task_type: number) => ({
  rule_version: 20_271,
  task_type,
  min_enabled_items: 1,
  max_enabled_items: 5,
  technique_categories: [
    {
      id: 'picture',
      name: '画面',
      techniques: [
        createTechnique('filter', '智能滤镜', true),
        createTechnique('scale', '智能缩放', true),
        createTechnique('mirror', '智能镜像'),
        createTechnique('sweep', '智能扫光'),
      ],
    },
    {
      id: 'decoration',
      name: '装饰',
      techniques: [createTechnique('sticker', '智能贴纸', true), createTechnique('ending', '结尾引导')],
    },
    {
      id: 'sound',
      name: '声音',
      techniques: [createTechnique('speed', '智能变速'), createTechnique('no-music', '去除原音乐')],
    },
  ],
  system_strategies: [
    { id: 'balanced', name: '均衡', is_default: true, technique_ids: ['filter', 'scale', 'sticker'] },
    { id: 'strong', name: '强力', is_default: false, technique_ids: ['filter', 'scale', 'sweep', 'sticker', 'speed'] },
  ],
  random_excluded_technique_ids: ['ending'],
  risk_technique_ids: ['mirror'],
  recommend_topic_type: TOPICS,
});

/**
 * Throws if the selected techniques break the rules. Older pages send `deduplication_options`, to which no rules apply.
 */
export function checkPackaging({ task_type, deduplication_options, deduplication_v2_options }: Call['body']) {
  if (deduplication_options) return;
  const { rule_version, min_enabled_items, max_enabled_items } = getPackagingRules(task_type);
  const items = deduplication_v2_options?.items;
  if (!Array.isArray(items)) throw new ApiError('请选择智能包装效果');
  if (deduplication_v2_options.rule_version !== rule_version) throw new ApiError('包装配置已更新，请重新选择');
  const enabled = items.filter((item) => item?.enabled).length;
  if (enabled < min_enabled_items || enabled > max_enabled_items)
    throw new ApiError(`请选择 ${min_enabled_items} 到 ${max_enabled_items} 个包装效果`);
}
