import { Window } from 'platform/src/window/Window';
import { type Ref, useImperativeHandle, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import type { SheetHandle } from '../../core/config.types';
import { rpx } from '../../core/rpx';
import { OverlayHost } from '../overlays/overlays';
import { DialogLayer, type DialogProps } from './DialogLayer';

export type ModalSheetProps = DialogProps & { ref?: Ref<SheetHandle>; withoutAnimation?: boolean };

/** The centred dialog, in a window of its own above everything on screen. */
export function ModalSheet({ ref, withoutAnimation = false, onShow, onHide, ...dialog }: ModalSheetProps) {
  const [isOpen, setOpen] = useState(false);
  function hide() {
    onHide?.();
    Keyboard.dismiss();
    setOpen(false);
  }
  useImperativeHandle(ref, () => ({ show: () => setOpen(true), hide }));

  return (
    <Window visible={isOpen} animation={withoutAnimation ? 'none' : 'fade'} onShow={onShow} onRequestClose={hide}>
      <DialogLayer {...dialog} boxStyle={styles.box} isOneElement={false} onDismiss={hide} />
      {isOpen ? <OverlayHost /> : null}
    </Window>
  );
}

const styles = StyleSheet.create({ box: { minHeight: rpx(543) } });
