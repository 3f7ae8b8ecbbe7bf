import subtitleErased from '../assets/images/subTitle.jpg';
import subtitleCovered from '../assets/images/subTitle_srt.jpg';
import watermarkErased from '../assets/images/subTitle9.jpg';
import watermarkAdded from '../assets/images/subTitle11.jpg';
import { TASK_TYPES } from '../core/tools';
import { sampleAddress } from '../creation-settings/sampleAddress';

type EffectComparison = {
  img: number;
  /** Shows the same comparison. */
  video: string;
  title: string;
};

const film = (name: string) => sampleAddress(`comparisons/${name}.mp4`);
const erasedWatermark = { img: watermarkErased, video: film('subTitle9') };

/** What the tool makes of a video, before and after. */
export const EffectComparisonConfig: { [taskType: number]: EffectComparison | undefined } = {
  [TASK_TYPES.SUBTITLE_COVER]: { img: subtitleCovered, video: film('subTitle_srt'), title: '遮盖去字幕前后效果对比' },
  [TASK_TYPES.SUBTITLE_REMOVAL]: { img: subtitleErased, video: film('subTitle'), title: '无痕去字幕前后效果对比' },
  [TASK_TYPES.WATERMARK_REMOVAL]: { ...erasedWatermark, title: '智能去水印前后效果对比' },
  [TASK_TYPES.WATERMARK]: { img: watermarkAdded, video: film('subTitle11'), title: '智能加水印前后效果对比' },
  [TASK_TYPES.MOVING_WATERMARK_REMOVAL]: { ...erasedWatermark, title: '智能动态去水印前后效果对比' },
};
