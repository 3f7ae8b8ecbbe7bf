import Lightbulb from 'lucide-react-native/icons/lightbulb';
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FramedButton } from '../../components/FramedButton';
import { LinearButton } from '../../components/LinearButton';
import { BottomSheet } from '../../components/sheets/BottomSheet';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { useAbortSignal } from '../../core/navigation/useAbortSignal';
import { isSignedOut } from '../../core/requests/errors';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { isWebUrl } from '../../core/utils/urls';
import { ImageInput } from '../../media/ImageInput';
import type { PickedImage } from '../../media/mediaKinds';
import { UploadError } from '../../transfer/uploadError';
import { useCachedUpload } from '../../transfer/useCachedUpload';

type ReferenceProps = {
  /** URL of the current image. Empty if there is none. */
  reference: string;
  onConfirm: (reference: string) => void;
};

/** Lets the user upload an image whose style the comic imitates. */
export function ReferenceSheet({ ref, reference, onConfirm }: ReferenceProps & { ref?: Ref<SheetHandle> }) {
  const { sheet, hide } = useForwardedSheet(ref);
  return (
    <BottomSheet ref={sheet} title="上传画风参考图" closeLabel="关闭画风参考图">
      <ReferencePicker
        reference={reference}
        onCancel={hide}
        onConfirm={(url) => {
          onConfirm(url);
          hide();
        }}
      />
    </BottomSheet>
  );
}

/** Unmounts when the sheet closes, which also cancels the upload. */
function ReferencePicker({ reference, onCancel, onConfirm }: ReferenceProps & { onCancel: () => void }) {
  const [images, setImages] = useState<PickedImage[]>(reference ? [{ id: reference, uri: reference }] : []);
  const [isUploading, setUploading] = useState(false);
  const upload = useCachedUpload('default');
  const abortSignal = useAbortSignal();
  const [image] = images;

  async function confirm({ uri }: PickedImage) {
    const signal = abortSignal.current;
    setUploading(true);
    try {
      const url = isWebUrl(uri) ? uri : await upload(uri);
      if (!signal?.aborted) onConfirm(url);
    } catch (error) {
      if (!signal?.aborted && !isSignedOut(error))
        showToast(error instanceof UploadError ? error.message : '图片上传失败，请稍后重试');
    } finally {
      setUploading(false);
    }
  }
  return (
    <View style={styles.body}>
      <View pointerEvents={isUploading ? 'none' : 'auto'}>
        <ImageInput value={images} onChange={setImages} placeholder="图片支持jpg/png格式，文件大小不超过10M" />
      </View>
      <View style={styles.tip}>
        <Lightbulb size={rpx(28)} color={COLORS.quietText} />
        <Text style={styles.tipText}>建议上传清晰、无遮挡的完整画面</Text>
      </View>
      <View style={styles.buttons}>
        <FramedButton text="取消" disabled={isUploading} style={styles.button} onPress={onCancel} />
        <LinearButton
          text={isUploading ? '上传中...' : '确认使用'}
          disabled={!image || isUploading}
          style={styles.button}
          onPress={() => image && void confirm(image)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { paddingHorizontal: rpx(30), paddingBottom: rpx(34) },
  tip: { flexDirection: 'row', alignItems: 'center', gap: rpx(8), marginTop: rpx(20), marginBottom: rpx(34) },
  tipText: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36) },
  buttons: { flexDirection: 'row', gap: rpx(24) },
  button: { flex: 1 },
});
