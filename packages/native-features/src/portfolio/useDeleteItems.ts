import { useEffect, useRef, useState } from 'react';
import { type DeleteTasksRequest, deleteTaskApi } from '../core/api/taskApi';
import { TaskStatus } from '../core/api/taskRecords';
import type { SheetHandle } from '../core/config.types';
import { showError } from '../core/requests/errors';
import { showToast } from '../core/toast';
import { removePortfolioItems } from './portfolioQuery';
import { getActiveQuery, NOT_EDITING, usePortfolioStore } from './usePortfolioStore';

/** What `delete_type` means. */
export const DeleteType = { SELECTED: 1, ALL_FAILED: 2 } as const;

const DONE_CODES = [0, 200];

/** Asks first. The question follows the list: what it names at the press is what is deleted. */
export function useDeleteItems(selectedIds: string[]) {
  const modalRef = useRef<SheetHandle>(null);
  const [delete_type, setType] = useState<DeleteTasksRequest['delete_type']>(DeleteType.SELECTED);
  /** Under way. */
  const [sent, setSent] = useState<DeleteTasksRequest>();
  const task_ids = sent?.task_ids ?? (delete_type === DeleteType.SELECTED ? selectedIds : []);

  const isEditing = usePortfolioStore((state) => state.isEditing);
  useEffect(() => {
    if (!isEditing) return;
    return () => modalRef.current?.hide();
  }, [isEditing]);

  async function confirm() {
    const request = { delete_type, task_ids, task_category_id: getActiveQuery(usePortfolioStore.getState()).category };
    const { selectedIds: before } = usePortfolioStore.getState();
    setSent(request);
    try {
      const { code, msg, data } = await deleteTaskApi(request);
      if (!DONE_CODES.includes(code) || data?.success === false) return showToast(msg || '删除失败');
      const hasAllFailed = delete_type === DeleteType.ALL_FAILED;
      showToast(hasAllFailed ? '已成功删除所有失败记录' : `已成功删除${task_ids.length}条记录`);
      modalRef.current?.hide();
      // Whoever has closed the question and selected others meanwhile goes on with them.
      const hasGoneOn = usePortfolioStore.getState().selectedIds.some((id) => !before.includes(id));
      if (!hasGoneOn) usePortfolioStore.setState(NOT_EDITING);
      void removePortfolioItems(({ task_id, task_status }) =>
        hasAllFailed ? task_status === TaskStatus.FAILED : task_ids.includes(task_id),
      );
    } catch (error) {
      showError(error, '删除失败，请重试');
    } finally {
      setSent(undefined);
    }
  }

  return {
    ask(type: DeleteTasksRequest['delete_type']) {
      // What is being deleted shows until it is.
      if (!sent) setType(type);
      modalRef.current?.show();
    },
    question: {
      modalRef,
      deletesAllFailed: delete_type === DeleteType.ALL_FAILED,
      count: task_ids.length,
      isDeleting: sent !== undefined,
      onConfirm: confirm,
    },
  };
}
