import { layers } from '../core/navigation/layers';
import { listUnsavedPages } from '../creation/unsavedForms';
import { UploadBackConfirmModal } from '../creation-settings/UploadBackConfirmModal';

let dialogId: number | undefined;

/**
 * Calls `leave`, which closes pages. If the user would lose unsaved input, they have to confirm first. `page`: the key
 * of the only page that closes. Without it all pages close.
 */
export function confirmLeave(leave: () => void, page?: string) {
  const close = () => layers.hide(dialogId);
  close();
  const unsavedPages = listUnsavedPages();
  if (page ? !unsavedPages.includes(page) : unsavedPages.length === 0) return leave();
  dialogId = layers.show({
    kind: 'question',
    element: (
      <UploadBackConfirmModal
        visible
        message="打开新页面会离开这里，还没提交的内容不会保留"
        primaryBtnText="留在这里"
        secondaryBtnText="仍要打开"
        onStay={close}
        onConfirmBack={() => {
          close();
          leave();
        }}
      />
    ),
  });
}
