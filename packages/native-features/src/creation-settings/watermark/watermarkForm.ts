export type WatermarkForm = {
  watermarkText: string;
  selectedType: 'dynamic' | 'static';
  /** The movement of a dynamic watermark. */
  selectedTrack: 'ordinary' | 'love' | 'parabola' | 'rollerCoaster';
  fontSetting: 'ordinary' | 'LiuJianMaoCao' | 'ZhiMangXing' | 'ZCOOLKuaiLe';
  /** `ordinary`: the service decides. `senior`: `transparencyValue`. */
  transparencyType: 'ordinary' | 'senior';
  transparencyValue: number;
  quality: 720 | 1080;
};

export const createWatermarkForm = (watermarkText: string): WatermarkForm => ({
  watermarkText,
  selectedType: 'dynamic',
  selectedTrack: 'ordinary',
  fontSetting: 'ordinary',
  transparencyType: 'ordinary',
  transparencyValue: 0.35,
  quality: 1080,
});

/** The watermark settings in the format of a task. */
export const toWatermarkParams = ({ transparencyType, transparencyValue, quality, ...form }: WatermarkForm) => ({
  watermark_options: {
    selected_type: form.selectedType,
    font_setting: form.fontSetting,
    selected_track: form.selectedTrack,
    transparency_type: transparencyType,
    transparency_value: transparencyType === 'senior' ? transparencyValue : 0,
    watermark_text: form.watermarkText,
  },
  video_options: { quality },
});
