import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDialogCancelButtonProps } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { CustomButton } from '../CustomButton';
import { LinearButton } from '../LinearButton';
import { Text } from '../Text';
import { ModalSheet } from './ModalSheet';
import { useForwardedSheet } from './useForwardedSheet';

type QuestionDialogProps = {
  ref?: Ref<SheetHandle>;
  title: string;
  text: string;
  cancelText?: string;
  onCancel?: () => void;
  confirmText: string;
  onConfirm: () => void;
  /** A tap beside the dialog closes it. */
  hideOnPress?: boolean;
};

/** Asks the user to confirm or cancel. The back key closes the dialog without calling a callback. */
export function QuestionDialog({
  ref,
  title,
  text,
  cancelText = '取消',
  onCancel,
  confirmText,
  onConfirm,
  hideOnPress = false,
}: QuestionDialogProps) {
  const { sheet, hide } = useForwardedSheet(ref);
  const closeAndCall = (callback?: () => void) => () => {
    hide();
    callback?.();
  };
  return (
    <ModalSheet ref={sheet} title={title} isQuestion showClose={false} hideOnPress={hideOnPress}>
      <Text style={styles.text}>{text}</Text>
      <View style={styles.buttons}>
        <CustomButton
          text={cancelText}
          width={rpx(272)}
          {...getDialogCancelButtonProps()}
          onPress={closeAndCall(onCancel)}
        />
        <LinearButton text={confirmText} width={rpx(272)} onPress={closeAndCall(onConfirm)} />
      </View>
    </ModalSheet>
  );
}

const styles = StyleSheet.create({
  text: {
    flexGrow: 1,
    color: COLORS.softText,
    fontSize: rpx(TEXT_SIZES.label),
    lineHeight: rpx(46),
    textAlign: 'center',
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
});
