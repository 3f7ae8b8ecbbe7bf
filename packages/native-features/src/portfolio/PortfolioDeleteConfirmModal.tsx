import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../components/CustomButton';
import { LinearButton } from '../components/LinearButton';
import { ModalSheet } from '../components/sheets/ModalSheet';
import { Text } from '../components/Text';
import { getDialogCancelButtonProps, getDialogsConfig } from '../core/config';
import type { SheetHandle } from '../core/config.types';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type PortfolioDeleteConfirmModalProps = {
  modalRef: RefObject<SheetHandle | null>;
  deletesAllFailed: boolean;
  /** The number of selected tasks. 0 if they have disappeared from the list. */
  count: number;
  isDeleting: boolean;
  onConfirm: () => void;
};

function getMessage(deletesAllFailed: boolean, count: number) {
  if (deletesAllFailed) return '批量删除的失败记录无法找回，您确定要删除吗？';
  return count > 0 ? `确定要删除已选中的 ${count} 个作品吗？删除后无法恢复。` : '选中的作品已不在当前列表中';
}

export function PortfolioDeleteConfirmModal(props: PortfolioDeleteConfirmModalProps) {
  const { modalRef, deletesAllFailed, count, isDeleting, onConfirm } = props;
  const Sheet = getDialogsConfig().ModalSheetComponent ?? ModalSheet;
  const { style, textStyle } = getDialogCancelButtonProps();
  return (
    <Sheet ref={modalRef} title="是否删除作品" showClose={false} hideOnPress={false}>
      <Text style={styles.message}>{getMessage(deletesAllFailed, count)}</Text>
      <View style={styles.buttons}>
        <CustomButton
          text="取消"
          width={rpx(272)}
          style={style}
          textStyle={textStyle}
          onPress={() => modalRef.current?.hide()}
        />
        <LinearButton
          text={isDeleting ? '删除中...' : '确定'}
          width={rpx(272)}
          disabled={isDeleting || (!deletesAllFailed && count === 0)}
          onPress={onConfirm}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  message: {
    flex: 1,
    color: COLORS.softText,
    fontSize: rpx(TEXT_SIZES.label),
    lineHeight: rpx(46),
    textAlign: 'center',
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginTop: rpx(32) },
});
