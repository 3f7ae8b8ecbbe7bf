import type { Ref } from 'react';
import { QuestionDialog } from '../components/sheets/QuestionDialog';
import type { SheetHandle } from '../core/config.types';

/** Confirms a link from a platform that may not be supported. */
export const ForeignLinkDialog = ({ ref, onConfirm }: { ref?: Ref<SheetHandle>; onConfirm: () => void }) => (
  <QuestionDialog
    ref={ref}
    title="提示"
    text="您提交的非抖音或快手平台视频链接，可能无法正常提取"
    confirmText="继续提取"
    hideOnPress
    onConfirm={onConfirm}
  />
);
