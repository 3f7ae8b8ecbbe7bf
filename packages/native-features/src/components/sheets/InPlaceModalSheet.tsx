import { type Ref, useImperativeHandle, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { SheetHandle } from '../../core/config.types';
import { rpx } from '../../core/rpx';
import { useBackKey } from '../../core/useBackKey';
import { OverlayHost } from '../overlays/overlays';
import { DialogLayer, type DialogProps } from './DialogLayer';
import { useIsPageFocused } from './pageContexts';

export type ModalSheetProps = DialogProps & {
  ref?: Ref<SheetHandle>;
  /** Screen readers reach the parts of the dialog one by one. */
  exposeChildrenToAccessibility?: boolean;
};

/** The centred dialog, drawn inside the view that holds it and above that view's other children. */
export function ModalSheet({ ref, exposeChildrenToAccessibility = false, onShow, onHide, ...dialog }: ModalSheetProps) {
  const [isOpen, setOpen] = useState(false);
  const isFocused = useIsPageFocused();
  function show() {
    setOpen(true);
    onShow?.();
  }
  function hide() {
    onHide?.();
    Keyboard.dismiss();
    setOpen(false);
  }
  useImperativeHandle(ref, () => ({ show, hide }));
  useBackKey(isOpen && isFocused, hide);

  if (!isOpen) return null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <DialogLayer {...dialog} boxStyle={styles.box} isOneElement={!exposeChildrenToAccessibility} onDismiss={hide} />
      <OverlayHost />
    </View>
  );
}

const styles = StyleSheet.create({ layer: { zIndex: 9999 }, box: { height: rpx(543) } });
