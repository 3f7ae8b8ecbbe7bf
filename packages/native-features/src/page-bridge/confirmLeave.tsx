import { layers } from '../core/navigation/layers';
import { listUnsavedPages } from '../creation/unsavedForms';
import { UploadBackConfirmModal } from '../creation-settings/UploadBackConfirmModal';

let question: number | undefined;

/**
 * Closes pages for a link or a web page, which know nothing of them. Where a creator would lose something, they decide.
 * `page`: the only one that goes; otherwise all do.
 */
export function confirmLeave(leave: () => void, page?: string) {
  const close = () => layers.hide(question);
  close();
  const unsent = listUnsavedPages();
  if (page ? !unsent.includes(page) : unsent.length === 0) return leave();
  question = layers.show({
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
