export const HIGH_MIX = 10;
export const ORIGINAL_NARRATION = 14;
export const OVERSEAS_HIGH_MIX = 22;

/** The tools that share the workbench. */
export type WorkbenchTaskType = typeof HIGH_MIX | typeof ORIGINAL_NARRATION | typeof OVERSEAS_HIGH_MIX;

type Workbench = {
  title: string;
  steps: readonly string[];
  submitText: string;
  searchPlaceholder: string;
  /** The flow that the pages after the submission know. */
  from: string;
};

const highMix: Workbench = {
  title: '高燃混剪3.0',
  steps: ['导入剧集', 'AI高燃混剪', '视频合成'],
  submitText: '一键快剪',
  searchPlaceholder: '请输入剧名（支持星图、萤光）',
  from: 'highMix',
};

/** What each tool says for itself. */
export const WORKBENCHES: Record<WorkbenchTaskType, Workbench> = {
  [HIGH_MIX]: highMix,
  [ORIGINAL_NARRATION]: {
    ...highMix,
    title: '原创解说3.0',
    steps: ['导入剧集', 'AI原创解说', '视频合成'],
    submitText: '一键智能剪辑',
    from: 'originalNarration',
  },
  [OVERSEAS_HIGH_MIX]: { ...highMix, title: '高燃混剪海外', searchPlaceholder: '请输入剧名' },
};
