import { ProgressStatus } from '../../creation-settings/ProgressStatus';

export const NARRATION_NAME = '智能添加旁白';

const STEPS = ['导入高燃视频', 'AI智能提取', '智能旁白', '合成'];

/** The video is brought and described on two pages; what follows is the service's part. */
export const NarrationSteps = () => <ProgressStatus labels={STEPS} status={1} />;
