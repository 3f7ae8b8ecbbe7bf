import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScrollingForm } from '../../components/ScrollingForm';
import { ReplaceVideoButton, VideoCover } from '../../components/video/VideoCover';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { useFormState } from '../../creation/useFormState';
import { SubmitButton } from '../../creation-settings/SubmitButton';
import { WatermarkFields } from '../../creation-settings/watermark/WatermarkFields';
import { createWatermarkForm, type WatermarkForm } from '../../creation-settings/watermark/watermarkForm';
import { getWatermarkHistory } from './watermarkHistory';

type PreviewMarkProps = {
  videoUrl: string;
  faceImg: string;
  duration: string;
  taskType: number;
  onSucess: (form: WatermarkForm) => void;
};

/** The form for the text and style of a watermark. */
export function PreviewMark({ videoUrl, faceImg, duration, taskType, onSucess }: PreviewMarkProps) {
  const [recentTexts] = useState(getWatermarkHistory);
  const [form, setForm] = useFormState('watermark', () => createWatermarkForm(recentTexts[0] ?? ''));

  function checkText() {
    const isBlank = form.watermarkText.trim() === '';
    if (isBlank) showToast('请填写水印文案');
    return !isBlank;
  }

  return (
    <>
      <ScrollingForm contentContainerStyle={styles.content}>
        <View style={styles.video}>
          <VideoCover videoUrl={videoUrl} faceImg={faceImg} duration={duration} size={rpx(240)} />
          {videoUrl ? <ReplaceVideoButton /> : null}
        </View>
        <WatermarkFields
          hasQuality
          form={form}
          recentTexts={recentTexts}
          onChange={(changes) => setForm((current) => ({ ...current, ...changes }))}
        />
      </ScrollingForm>
      <SubmitButton
        taskType={taskType}
        submitText="一键添加智能水印"
        onBeforeSubmit={checkText}
        onHandleNext={() => onSucess(form)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: rpx(20), paddingHorizontal: rpx(20), paddingBottom: rpx(20) },
  video: { alignItems: 'center', gap: rpx(20), paddingBottom: rpx(12) },
});
