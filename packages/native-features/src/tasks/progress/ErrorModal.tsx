import { type ImageSourcePropType, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { copyText } from '../../components/copyText';
import { LinearButton } from '../../components/LinearButton';
import { DialogLayer } from '../../components/sheets/DialogLayer';
import { Text } from '../../components/Text';
import type { TaskDetail } from '../../core/api/taskRecords';
import { useNativeFeaturesTheme } from '../../core/config';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

type ErrorModalProps = {
  errorModalVisible: boolean;
  taskId?: string;
  errorMsg?: TaskDetail['task_error'];
  onClose: () => void;
  copyButtonBackgroundSource?: ImageSourcePropType;
  viewStyle?: StyleProp<ViewStyle>;
  buttonWidth?: number;
};

/** Shows why a step failed. Users copy the error for customer service. */
export function ErrorModal({
  errorModalVisible,
  taskId = '',
  errorMsg = {},
  onClose,
  copyButtonBackgroundSource,
  viewStyle,
  buttonWidth = rpx(272),
}: ErrorModalProps) {
  const { errorModalCopyButtonColors, errorModalCopyButtonTextColor } = useNativeFeaturesTheme().taskProgress;
  const lines = [`任务ID：${taskId}`, `错误码：${errorMsg.code ?? ''}`, `错误信息：${errorMsg.message ?? ''}`];

  function copy() {
    onClose();
    copyText(JSON.stringify(errorMsg));
  }
  if (!errorModalVisible) return null;
  return (
    <DialogLayer title="失败详情" showClose={false} contentContainerStyle={[styles.box, viewStyle]} onDismiss={onClose}>
      <ScrollView style={styles.lines} contentContainerStyle={styles.text}>
        {lines.map((line) => (
          <Text key={line} selectable style={styles.line}>
            {line}
          </Text>
        ))}
      </ScrollView>
      <View style={styles.buttons}>
        <LinearButton
          text="复制错误信息"
          width={buttonWidth}
          colors={errorModalCopyButtonColors}
          backgroundSource={copyButtonBackgroundSource}
          textStyle={{ color: errorModalCopyButtonTextColor }}
          onPress={copy}
        />
        <LinearButton text="我知道了" width={buttonWidth} onPress={onClose} />
      </View>
    </DialogLayer>
  );
}

const styles = StyleSheet.create({
  box: { height: rpx(543) },
  lines: { flex: 1, marginBottom: rpx(24) },
  text: { gap: rpx(16) },
  line: { color: COLORS.softText, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40) },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
});
