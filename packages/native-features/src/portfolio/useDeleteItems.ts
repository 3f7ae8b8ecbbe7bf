import { useEffect, useRef, useState } from 'react';
import { type DeleteTasksRequest, deleteTaskApi } from '../core/api/taskApi';
import { TaskStatus } from '../core/api/taskRecords';
import type { SheetHandle } from '../core/config.types';
import { showError } from '../core/requests/errors';
import { showToast } from '../core/toast';
import { removePortfolioItems } from './portfolioQuery';
import { getActiveQuery, NOT_EDITING, usePortfolioStore } from './usePortfolioStore';

/** Values of `delete_type`. */
export const DeleteType = { SELECTED: 1, ALL_FAILED: 2 } as const;

const SUCCESS_CODES = [0, 200];

/** Deletes tasks after a confirmation. The dialog shows the current selection, which can change while it is open. */
export function useDeleteItems(selectedIds: string[]) {
  const modalRef = useRef<SheetHandle>(null);
  const [delete_type, setType] = useState<DeleteTasksRequest['delete_type']>(DeleteType.SELECTED);
  const [pendingRequest, setPendingRequest] = useState<DeleteTasksRequest>();
  const task_ids = pendingRequest?.task_ids ?? (delete_type === DeleteType.SELECTED ? selectedIds : []);

  const isEditing = usePortfolioStore((state) => state.isEditing);
  useEffect(() => {
    if (!isEditing) return;
    return () => modalRef.current?.hide();
  }, [isEditing]);

  async function deleteItems() {
    const request = { delete_type, task_ids, task_category_id: getActiveQuery(usePortfolioStore.getState()).category };
    const { selectedIds: previousIds } = usePortfolioStore.getState();
    setPendingRequest(request);
    try {
      const { code, msg, data } = await deleteTaskApi(request);
      if (!SUCCESS_CODES.includes(code) || data?.success === false) return showToast(msg || '删除失败');
      const deletesAllFailed = delete_type === DeleteType.ALL_FAILED;
      showToast(deletesAllFailed ? '已成功删除所有失败记录' : `已成功删除${task_ids.length}条记录`);
      modalRef.current?.hide();
      // The user may have closed the dialog and selected other tasks. Their selection remains.
      const hasNewSelection = usePortfolioStore.getState().selectedIds.some((id) => !previousIds.includes(id));
      if (!hasNewSelection) usePortfolioStore.setState(NOT_EDITING);
      void removePortfolioItems(({ task_id, task_status }) =>
        deletesAllFailed ? task_status === TaskStatus.FAILED : task_ids.includes(task_id),
      );
    } catch (error) {
      showError(error, '删除失败，请重试');
    } finally {
      setPendingRequest(undefined);
    }
  }

  return {
    openDialog(type: DeleteTasksRequest['delete_type']) {
      // During a deletion the dialog keeps showing that deletion.
      if (!pendingRequest) setType(type);
      modalRef.current?.show();
    },
    dialogProps: {
      modalRef,
      deletesAllFailed: delete_type === DeleteType.ALL_FAILED,
      count: task_ids.length,
      isDeleting: pendingRequest !== undefined,
      onConfirm: deleteItems,
    },
  };
}
