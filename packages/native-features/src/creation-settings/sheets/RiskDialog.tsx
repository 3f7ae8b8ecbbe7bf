import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { ModalSheet } from '../../components/sheets/ModalSheet';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';
import { Text } from '../../components/Text';
import { getDialogsConfig } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

/** Warns that a packaging technique can harm the user's account on the video platform. */
export function RiskDialog({ ref, onAccept }: { ref?: Ref<SheetHandle>; onAccept: () => void }) {
  const { sheet, hide } = useForwardedSheet(ref);
  function accept() {
    hide();
    onAccept();
  }
  const Dialog = getDialogsConfig().ModalSheetComponent ?? ModalSheet;
  return (
    <Dialog ref={sheet} title="友情提醒" showClose={false} contentContainerStyle={styles.box}>
      <Text style={styles.text}>该功能打开后可能影响抖音账号，请谨慎使用！</Text>
      <LinearButton
        text="已知风险，确定使用"
        width={rpx(480)}
        height={rpx(90)}
        style={styles.button}
        onPress={accept}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  box: { height: rpx(470), minHeight: 0 },
  text: { flex: 1, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(44), textAlign: 'center', color: COLORS.text },
  button: { alignSelf: 'center' },
});
