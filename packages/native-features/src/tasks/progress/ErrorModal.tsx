import { Window } from 'platform/src/window/Window';
import { type ImageSourcePropType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { copyText } from '../../components/copyText';
import { LinearButton } from '../../components/LinearButton';
import { DialogLayer } from '../../components/sheets/DialogLayer';
import { Text } from '../../components/Text';
import type { TaskDetail } from '../../core/api/taskApi';
import { useNativeFeaturesTheme } from '../../core/config';
import { rpx } from '../../core/rpx';

type ErrorModalProps = {
  errorModalVisible: boolean;
  taskId?: string;
  errorMsg?: TaskDetail['task_error'];
  onClose: () => void;
  copyButtonBackgroundSource?: ImageSourcePropType;
  viewStyle?: StyleProp<ViewStyle>;
  buttonWidth?: number;
};

/** Why a step failed, in a form that can be sent to customer service. */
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
  return (
    <Window visible={errorModalVisible} animation="fade" onRequestClose={onClose}>
      <DialogLayer
        title="失败详情"
        showClose={false}
        boxStyle={styles.box}
        contentContainerStyle={viewStyle}
        isOneElement={false}
        onDismiss={onClose}
      >
        <View style={styles.lines}>
          {lines.map((line) => (
            <Text key={line} numberOfLines={1} style={styles.line}>
              {line}
            </Text>
          ))}
        </View>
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
    </Window>
  );
}

const styles = StyleSheet.create({
  box: { height: rpx(543) },
  lines: { flex: 1, gap: rpx(16) },
  line: { color: '#D5D6DA', fontSize: rpx(28), lineHeight: rpx(40) },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
});
