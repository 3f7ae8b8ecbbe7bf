import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../components/CustomButton';
import { LinearButton } from '../components/LinearButton';
import { ModalSheet } from '../components/sheets/ModalSheet';
import { Text } from '../components/Text';
import { getDialogCancelButtonProps } from '../core/config';
import type { SheetHandle } from '../core/config.types';
import { COLORS, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';

/** Asks before a link is tried that may lead nowhere. */
export function ForeignLinkDialog({ ref, onConfirm }: { ref?: Ref<SheetHandle>; onConfirm: () => void }) {
  const dialog = useRef<SheetHandle>(null);
  const hide = () => dialog.current?.hide();
  useImperativeHandle(ref, () => ({ show: () => dialog.current?.show(), hide }));
  const [cancelLook] = useState(getDialogCancelButtonProps);
  function confirm() {
    hide();
    onConfirm();
  }
  return (
    <ModalSheet ref={dialog} title="提示" showClose={false} contentContainerStyle={styles.box}>
      <Text style={styles.text}>您提交的非抖音或快手平台视频链接，可能无法正常提取</Text>
      <View style={styles.buttons}>
        <CustomButton
          text="取消"
          width={rpx(188)}
          height={rpx(90)}
          style={cancelLook.style}
          textStyle={cancelLook.textStyle}
          onPress={hide}
        />
        <LinearButton text="继续提取" width={rpx(350)} onPress={confirm} />
      </View>
    </ModalSheet>
  );
}

const styles = StyleSheet.create({
  box: { height: rpx(470), minHeight: 0 },
  text: { flex: 1, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(48), textAlign: 'center', color: COLORS.softText },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
});
