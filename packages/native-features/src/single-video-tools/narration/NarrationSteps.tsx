import { ProgressStatus } from '../../creation-settings/ProgressStatus';

export const NARRATION_NAME = '智能添加旁白';

const STEPS = ['导入高燃视频', 'AI智能提取', '智能旁白', '合成'];

/** The app's pages only cover the first step. The service does the others. */
export const NarrationSteps = () => <ProgressStatus labels={STEPS} status={1} />;
