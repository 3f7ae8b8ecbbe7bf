import subtitleErased from '../assets/images/subTitle.jpg';
import subtitleCovered from '../assets/images/subTitle_srt.jpg';
import watermarkErased from '../assets/images/subTitle9.jpg';
import watermarkAdded from '../assets/images/subTitle11.jpg';
import { TASK_TYPES } from '../core/tools';
import { getSampleUrl } from '../creation-settings/sampleUrl';

type EffectComparison = {
  img: number;
  /** URL of a video with the same comparison. */
  video: string;
  title: string;
};

const getVideoUrl = (name: string) => getSampleUrl(`comparisons/${name}.mp4`);
const watermarkRemoval = { img: watermarkErased, video: getVideoUrl('subTitle9') };

/** Shows the effect of a tool, before and after. */
export const EffectComparisonConfig: { [taskType: number]: EffectComparison | undefined } = {
  [TASK_TYPES.SUBTITLE_COVER]: {
    img: subtitleCovered,
    video: getVideoUrl('subTitle_srt'),
    title: '遮盖去字幕前后效果对比',
  },
  [TASK_TYPES.SUBTITLE_REMOVAL]: {
    img: subtitleErased,
    video: getVideoUrl('subTitle'),
    title: '无痕去字幕前后效果对比',
  },
  [TASK_TYPES.WATERMARK_REMOVAL]: { ...watermarkRemoval, title: '智能去水印前后效果对比' },
  [TASK_TYPES.WATERMARK]: { img: watermarkAdded, video: getVideoUrl('subTitle11'), title: '智能加水印前后效果对比' },
  [TASK_TYPES.MOVING_WATERMARK_REMOVAL]: { ...watermarkRemoval, title: '智能动态去水印前后效果对比' },
};
