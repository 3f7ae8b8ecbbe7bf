import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { ModalSheet } from '../../components/sheets/ModalSheet';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';
import { getDialogsConfig, useNativeFeaturesTheme } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { rpx } from '../../core/theme/rpx';

type OptionDialogProps = {
  ref?: Ref<SheetHandle>;
  title: string;
  onOpen?: () => void;
  onConfirm: (close: () => void) => void;
  onHide?: () => void;
  children: ReactNode;
};

/** A dialog with the buttons 取消 and 确认. A tap outside does not close it. */
export function OptionDialog({ ref, title, onOpen, onConfirm, onHide, children }: OptionDialogProps) {
  const { sheet, hide } = useForwardedSheet(ref, onOpen);
  const { secondaryButtonColors, secondaryButtonTextColor } = useNativeFeaturesTheme().dialog;
  const Dialog = getDialogsConfig().ModalSheetComponent ?? ModalSheet;
  return (
    <Dialog ref={sheet} title={title} showClose={false} hideOnPress={false} onHide={onHide}>
      <View style={styles.content}>{children}</View>
      <View style={styles.buttons}>
        <LinearButton
          text="取消"
          width={rpx(270)}
          colors={secondaryButtonColors}
          textStyle={{ color: secondaryButtonTextColor }}
          onPress={hide}
        />
        <LinearButton text="确认" width={rpx(270)} onPress={() => onConfirm(hide)} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', paddingTop: rpx(40) },
});
