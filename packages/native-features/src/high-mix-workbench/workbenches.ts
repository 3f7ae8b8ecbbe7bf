import { TASK_TYPES } from '../core/tools';

/** The tools that share the workbench. */
export type WorkbenchTaskType =
  typeof TASK_TYPES.HIGH_MIX | typeof TASK_TYPES.ORIGINAL_NARRATION | typeof TASK_TYPES.OVERSEAS_HIGH_MIX;

type Workbench = {
  title: string;
  steps: readonly string[];
  submitText: string;
  searchPlaceholder: string;
  /** The name of the flow for the pages after the submission. */
  from: string;
};

const highMix: Workbench = {
  title: '高燃混剪3.0',
  steps: ['导入剧集', 'AI高燃混剪', '视频合成'],
  submitText: '一键快剪',
  searchPlaceholder: '请输入剧名（支持星图、萤光）',
  from: 'highMix',
};

export const WORKBENCHES: Record<WorkbenchTaskType, Workbench> = {
  [TASK_TYPES.HIGH_MIX]: highMix,
  [TASK_TYPES.ORIGINAL_NARRATION]: {
    ...highMix,
    title: '原创解说3.0',
    steps: ['导入剧集', 'AI原创解说', '视频合成'],
    submitText: '一键智能剪辑',
    from: 'originalNarration',
  },
  [TASK_TYPES.OVERSEAS_HIGH_MIX]: { ...highMix, title: '高燃混剪海外', searchPlaceholder: '请输入剧名' },
};
