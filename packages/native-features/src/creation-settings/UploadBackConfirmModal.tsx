import { StyleSheet, View } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { overridable } from '../components/overrides';
import { DialogLayer } from '../components/sheets/DialogLayer';
import { Text } from '../components/Text';
import { getUploadBackConfirmModalConfig, useNativeFeaturesTheme } from '../core/config';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type UploadBackConfirmModalProps = {
  visible: boolean;
  onConfirmBack: () => void;
  /** Also called on a tap outside the dialog and on the back key. */
  onStay: () => void;
  message?: string;
  primaryBtnText?: string;
  secondaryBtnText?: string;
};

/** Confirms leaving a page when selected files or a running upload would be lost. */
export const UploadBackConfirmModal = overridable('UploadBackConfirmModal', DefaultUploadBackConfirmModal);

function DefaultUploadBackConfirmModal({
  visible,
  onConfirmBack,
  onStay,
  message = '您现在返回将无法进行后续步骤，建议等待视频上传后返回',
  primaryBtnText = '停留等待',
  secondaryBtnText = '仍要返回',
}: UploadBackConfirmModalProps) {
  const { secondaryButtonColors, secondaryButtonTextColor } = useNativeFeaturesTheme().dialog;
  const appearance = getUploadBackConfirmModalConfig();
  if (!visible) return null;
  return (
    <DialogLayer
      kind="question"
      title="温馨提示"
      titleStyle={styles.title}
      overlayStyle={styles.dimmed}
      backgroundImage={appearance.backgroundSource}
      showClose={false}
      contentContainerStyle={styles.box}
      onDismiss={onStay}
    >
      <Text style={styles.message}>{message}</Text>
      <View style={styles.buttons}>
        <LinearButton
          text={secondaryBtnText}
          width={rpx(270)}
          height={rpx(96)}
          colors={appearance.secondaryButtonColors ?? secondaryButtonColors}
          textStyle={appearance.secondaryButtonTextStyle ?? { color: secondaryButtonTextColor }}
          onPress={onConfirmBack}
        />
        <LinearButton text={primaryBtnText} width={rpx(270)} height={rpx(96)} onPress={onStay} />
      </View>
    </DialogLayer>
  );
}

const styles = StyleSheet.create({
  dimmed: { backgroundColor: COLORS.scrim },
  box: { minHeight: rpx(480), paddingTop: rpx(120) },
  title: { fontSize: rpx(36) },
  message: {
    flex: 1,
    color: COLORS.softText,
    fontSize: rpx(TEXT_SIZES.label),
    lineHeight: rpx(46),
    textAlign: 'center',
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginTop: rpx(48) },
});
