import { type Ref, useImperativeHandle, useState } from 'react';
import { Keyboard } from 'react-native';
import type { SheetHandle } from '../../core/config.types';
import { overridable } from '../overrides';
import { DialogLayer, type DialogProps } from './DialogLayer';

type ModalSheetProps = DialogProps & {
  ref?: Ref<SheetHandle>;
  /** Shows the dialog above loading cards, as the user has to answer it. */
  isQuestion?: boolean;
  withoutAnimation?: boolean;
  onShow?: () => void;
  onHide?: () => void;
};

/** The standard dialog in the middle of the screen. */
export const ModalSheet = overridable('ModalSheet', DefaultModalSheet);

function DefaultModalSheet({ ref, isQuestion = false, withoutAnimation = false, onHide, ...dialog }: ModalSheetProps) {
  const [isOpen, setOpen] = useState(false);
  function hide() {
    onHide?.();
    Keyboard.dismiss();
    setOpen(false);
  }
  useImperativeHandle(ref, () => ({ show: () => setOpen(true), hide }));
  if (!isOpen) return null;
  return (
    <DialogLayer
      {...dialog}
      kind={isQuestion ? 'question' : 'sheet'}
      motion={withoutAnimation ? 'none' : 'fade'}
      onDismiss={hide}
    />
  );
}
