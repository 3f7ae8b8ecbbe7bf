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
  /** Attachments that the service would reject. They get a red border. */
  invalidAttachmentIds: readonly string[];
};

type Props = Omit<CreativeFrameProps, 'aboveText' | 'onPaste' | 'onClear' | 'headingAction' | 'children'> &
  Partial<AttachmentInputProps> & {
    onChange: (text: string) => void;
    placeholder: string;
    inputHeight: number;
  };

const EMPTY: readonly never[] = [];

/** A description that can mention the files attached to it. */
export function AttachmentInput({
  attachments = EMPTY,
  onAttachmentsChange,
  invalidAttachmentIds = EMPTY,
  onChange,
  placeholder,
  inputHeight,
  ...frame
}: Props) {
  const { editor, mentionList, undoButtons, openMentionList, insert } = useMentionEditor({
    value: frame.value,
    onChange,
    files: attachments,
    invalidIds: invalidAttachmentIds,
    onMissingFile: (isTyping) => isTyping || showToast('请先上传图片/视频/音频'),
    placeholder,
    height: inputHeight,
  });

  // A ref, as the file picker calls the `addFiles` of an earlier render.
  const latestAttachments = useRef(attachments);
  useLayoutEffect(() => {
    latestAttachments.current = attachments;
  }, [attachments]);

  function addFiles(files: PickedMediaAsset[]) {
    if (!onAttachmentsChange) return;
    const next = addAttachments(latestAttachments.current, files);
    latestAttachments.current = next;
    onAttachmentsChange(next);
  }

  function removeFile(id: string) {
    const next = removeAttachment(latestAttachments.current, id);
    onChange(updateMentions(frame.value, latestAttachments.current, next));
    latestAttachments.current = next;
    onAttachmentsChange?.(next);
  }

  return (
    <CreativeFrame
      {...frame}
      headingAction={undoButtons}
      onPaste={insert}
      onClear={() => onChange('')}
      onMention={openMentionList}
      aboveText={
        <AttachmentGrid
          attachments={attachments}
          invalidIds={invalidAttachmentIds}
          onAdd={addFiles}
          onRemove={removeFile}
        />
      }
      overlay={mentionList}
    >
      {editor}
    </CreativeFrame>
  );
}
