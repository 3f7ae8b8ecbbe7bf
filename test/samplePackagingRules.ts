import type { DeduplicationV2Config } from '../packages/native-features/src/core/api/creationConfigApi';

const createTechnique = (id: string, name: string, default_enabled = false) => ({ id, name, default_enabled });

export const samplePackagingRules: DeduplicationV2Config = {
  rule_version: '7',
  task_type: 4,
  min_enabled_items: 0,
  max_enabled_items: 3,
  technique_categories: [
    {
      id: 'picture',
      name: '画面',
      techniques: [
        createTechnique('filter', '智能滤镜', true),
        createTechnique('mirror', '智能镜像'),
        createTechnique('scale', '智能缩放'),
      ],
    },
    {
      id: 'sound',
      name: '声音',
      techniques: [createTechnique('speed', '智能变速', true), createTechnique('quiet', '去除原音乐')],
    },
  ],
  system_strategies: [
    { id: 'light', name: '轻度', technique_ids: ['speed'] },
    { id: 'balanced', name: '均衡', is_default: true, technique_ids: ['speed', 'filter', 'mirror'] },
  ],
  random_excluded_technique_ids: ['speed'],
  risk_technique_ids: ['mirror'],
};
