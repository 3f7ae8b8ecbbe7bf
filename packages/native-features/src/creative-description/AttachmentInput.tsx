import { useLayoutEffect, useRef } from 'react';
import { showToast } from '../core/toast';
import type { PickedMediaAsset } from '../media/mediaKinds';
import { AttachmentGrid } from './AttachmentGrid';
import { addAttachments, type CreativeAttachment, removeAttachment } from './attachments';
import { CreativeFrame, type CreativeFrameProps } from './CreativeFrame';
import { updateMentions } from './mentions';
import { useMentionEditor } from './useMentionEditor';

export type AttachmentInputProps = {
  attachments: readonly CreativeAttachment[];
  onAttachmentsChange: (attachments: CreativeAttachment[]) => void;
  /** Marked as not acceptable. */
  invalidAttachmentIds: readonly string[];
};

type Props = Omit<CreativeFrameProps, 'aboveText' | 'onPaste' | 'onClear' | 'headingAction' | 'children'> &
  Partial<AttachmentInputProps> & {
    onChange: (text: string) => void;
    placeholder: string;
    inputHeight: number;
  };

const NONE: readonly never[] = [];

/** A description in which files that the user adds can be mentioned. */
export function AttachmentInput({
  attachments = NONE,
  onAttachmentsChange,
  invalidAttachmentIds = NONE,
  onChange,
  placeholder,
  inputHeight,
  ...frame
}: Props) {
  const { editor, mentionList, undoButtons, choose, insert } = useMentionEditor({
    value: frame.value,
    onChange,
    files: attachments,
    invalidIds: invalidAttachmentIds,
    onMissingFile: (isTyping) => isTyping || showToast('请先上传图片/视频/音频'),
    placeholder,
    height: inputHeight,
  });

  // The picker answers a moment after it has closed, to the render that opened it.
  const latest = useRef(attachments);
  useLayoutEffect(() => {
    latest.current = attachments;
  }, [attachments]);

  function add(files: PickedMediaAsset[]) {
    if (!onAttachmentsChange) return;
    const next = addAttachments(latest.current, files);
    latest.current = next;
    onAttachmentsChange(next);
  }

  function remove(id: string) {
    const next = removeAttachment(latest.current, id);
    onChange(updateMentions(frame.value, latest.current, next));
    latest.current = next;
    onAttachmentsChange?.(next);
  }

  return (
    <CreativeFrame
      {...frame}
      headingAction={undoButtons}
      onPaste={insert}
      onClear={() => onChange('')}
      onMention={choose}
      aboveText={
        <AttachmentGrid attachments={attachments} invalidIds={invalidAttachmentIds} onAdd={add} onRemove={remove} />
      }
      overlay={mentionList}
    >
      {editor}
    </CreativeFrame>
  );
}
