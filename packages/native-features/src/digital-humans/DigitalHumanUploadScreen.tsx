import { StyleSheet, View } from 'react-native';
import { useFormKey } from '../account/useInitialParams';
import { Page } from '../components/Page';
import { ScrollingForm } from '../components/ScrollingForm';
import { SectionHeading } from '../components/SectionHeading';
import { ShortTextField } from '../components/ShortTextField';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { TASK_TYPES } from '../core/tools';
import { SubmitButton } from '../creation-settings/SubmitButton';
import { ImageInput } from '../media/ImageInput';
import { useNewDigitalHuman } from './useNewDigitalHuman';

const REQUIREMENTS = ['仅支持 JPG/PNG 格式', '图片大小不能超过 10MB', '建议上传清晰正脸图片', '上传后可删除重新选择'];

/** 定制数字人: creates a digital human from a photo. */
export const DigitalHumanUploadScreen = () => <UploadForm key={useFormKey()} />;

function UploadForm() {
  const { photos, name, setName, changePhotos, isBusy, submit } = useNewDigitalHuman();
  const hasPhoto = photos.length > 0;
  const submitText = hasPhoto ? '保存数字人' : '开始定制';
  return (
    <Page title="上传数字人">
      <ScrollingForm keyboardDismissMode="on-drag" contentContainerStyle={styles.content}>
        <ImageInput value={photos} onChange={changePhotos} placeholder="点击上传数字人图片" />
        {hasPhoto ? (
          <View style={styles.section}>
            <SectionHeading title="数字人名称" />
            <ShortTextField text={name} placeholder="请输入数字人名称" onChange={setName} />
          </View>
        ) : (
          <View style={styles.section}>
            <SectionHeading title="上传要求" />
            {REQUIREMENTS.map((requirement) => (
              <Text key={requirement} style={styles.requirement}>
                {requirement}
              </Text>
            ))}
          </View>
        )}
      </ScrollingForm>
      <SubmitButton
        taskType={TASK_TYPES.DIGITAL_HUMAN_CREATE}
        bottonWidth={rpx(690)}
        submitText={isBusy ? '保存中...' : submitText}
        disabled={!hasPhoto || isBusy}
        onHandleNext={submit}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { gap: rpx(40), paddingTop: rpx(30), paddingBottom: rpx(30) },
  section: { gap: rpx(20) },
  requirement: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(40) },
});
