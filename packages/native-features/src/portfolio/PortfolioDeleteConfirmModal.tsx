import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../components/CustomButton';
import { LinearButton } from '../components/LinearButton';
import { ModalSheet } from '../components/sheets/ModalSheet';
import { Text } from '../components/Text';
import type { DeleteTasksRequest } from '../core/api/taskApi';
import { getDialogCancelButtonProps, getDialogsConfig } from '../core/config';
import type { SheetHandle } from '../core/config.types';
import { COLORS, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';
import { DeleteType } from './useDeleteWorks';

type PortfolioDeleteConfirmModalProps = {
  modalRef: RefObject<SheetHandle | null>;
  request?: DeleteTasksRequest;
  isDeleting: boolean;
  onConfirm: () => void;
};

export function PortfolioDeleteConfirmModal(props: PortfolioDeleteConfirmModalProps) {
  const { modalRef, request, isDeleting, onConfirm } = props;
  const Sheet = getDialogsConfig().ModalSheetComponent ?? ModalSheet;
  const { style, textStyle } = getDialogCancelButtonProps();
  return (
    <Sheet ref={modalRef} title="是否删除作品" showClose={false} hideOnPress={false}>
      <Text style={styles.question}>
        {request?.delete_type === DeleteType.ALL_FAILED
          ? '批量删除的失败记录无法找回，您确定要删除吗？'
          : `确定要删除已选中的 ${request?.task_ids.length} 个作品吗？删除后无法恢复。`}
      </Text>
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
          disabled={isDeleting}
          onPress={onConfirm}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  question: {
    flex: 1,
    color: COLORS.softText,
    fontSize: rpx(TEXT_SIZES.label),
    lineHeight: rpx(46),
    textAlign: 'center',
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginTop: rpx(32) },
});
