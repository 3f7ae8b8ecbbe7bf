import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { ModalSheet } from '../../components/sheets/ModalSheet';
import { Text } from '../../components/Text';
import { getDialogsConfig } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';

/** Asks before a packaging technique is turned on that could cost the user's account. */
export function RiskDialog({ ref, onAccept }: { ref?: Ref<SheetHandle>; onAccept: () => void }) {
  const dialog = useRef<SheetHandle>(null);
  const hide = () => dialog.current?.hide();
  useImperativeHandle(ref, () => ({ show: () => dialog.current?.show(), hide }));
  function accept() {
    // First: a sheet that opens in the dialog's window would go with it.
    hide();
    onAccept();
  }
  const Dialog = getDialogsConfig().ModalSheetComponent ?? ModalSheet;
  return (
    <Dialog ref={dialog} title="友情提醒" showClose={false} contentContainerStyle={styles.box}>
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
