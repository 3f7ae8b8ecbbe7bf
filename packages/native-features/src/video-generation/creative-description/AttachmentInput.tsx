import { dismissKeyboard } from 'platform/src/keyboard/keyboard';
import { DocumentView, type DocumentViewHandle } from 'platform/src/webView/DocumentView';
import { useLayoutEffect, useRef, useState } from 'react';
import { oneOf, or, read, record, text } from '../../core/read';
import { parseJson } from '../../core/records';
import { rpx } from '../../core/rpx';
import { showToast } from '../../core/toast';
import type { PickedMediaAsset } from '../../media/mediaKinds';
import { AttachmentGrid } from './AttachmentGrid';
import { addAttachments, type CreativeAttachment, getMentionName, removeAttachment } from './attachments';
import { CreativeFrame, type CreativeFrameProps } from './CreativeFrame';
import { createCreativeEditorHtml } from './createCreativeEditorHtml';
import { type EditorCall, editorCall } from './editorCall';
import { MentionList } from './MentionList';
import { getTokenPicture } from './tokenPicture';
import { useReportedText } from './useReportedText';

const EDITOR = createCreativeEditorHtml();
const message = record({ type: oneOf('ready', 'change', 'triggerMention'), text: or(text, '') });

const getNames = (attachment: CreativeAttachment) => {
  const name = getMentionName(attachment);
  return { attachmentId: attachment.id, label: name, text: name };
};

export type AttachmentInputProps = {
  attachments: readonly CreativeAttachment[];
  onAttachmentsChange: (attachments: CreativeAttachment[]) => void;
  /** Marked as not acceptable. */
  invalidAttachmentIds: readonly string[];
};

type Props = Omit<CreativeFrameProps, 'aboveText' | 'onPaste' | 'onClear' | 'onTouchBeside' | 'children'> &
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
  const editor = useRef<DocumentViewHandle>(null);
  const [isChoosing, setChoosing] = useState(false);
  const call: EditorCall<void> = (name, ...values) => editor.current?.run(editorCall(name, ...values));
  const { shown, report } = useReportedText(frame.value, onChange, (newText) => call('setPlainText', newText));

  // The picker answers a moment after it has closed, to the render that opened it.
  const latest = useRef(attachments);
  useLayoutEffect(() => {
    latest.current = attachments;
  }, [attachments]);

  const blur = () => {
    call('blur');
    dismissKeyboard();
  };

  function receive(posted: string) {
    const told = read(message, parseJson(posted));
    if (told?.type === 'change') report(told.text);
    if (told?.type === 'ready') {
      call('setPlaceholder', placeholder);
      // Also after the system has ended the document: what was written is still here.
      if (shown.current) call('setPlainText', shown.current);
    }
    if (told?.type === 'triggerMention' && attachments.length) {
      blur();
      setChoosing(true);
    }
  }

  function add(files: PickedMediaAsset[]) {
    if (!onAttachmentsChange) return;
    const next = addAttachments(latest.current, files);
    latest.current = next;
    onAttachmentsChange(next);
  }

  function remove(id: string) {
    const next = removeAttachment(latest.current, id);
    latest.current = next;
    onAttachmentsChange?.(next);
    call('removeTokensByAttachment', id);
    call('renameTokens', next.map(getNames));
  }

  async function mention(attachment: CreativeAttachment) {
    const uri = await getTokenPicture(attachment);
    call('insertToken', { ...getNames(attachment), uri });
    setChoosing(false);
  }

  return (
    <CreativeFrame
      {...frame}
      onPaste={(pasted) => call('insertText', pasted)}
      onClear={() => {
        report('');
        call('clear');
      }}
      onMention={() => (attachments.length ? setChoosing(true) : showToast('请先上传图片/视频/音频'))}
      onTouchBeside={blur}
      aboveText={
        <AttachmentGrid
          attachments={attachments}
          invalidIds={invalidAttachmentIds}
          onOpen={blur}
          onAdd={add}
          onRemove={remove}
        />
      }
      overlay={
        isChoosing && attachments.length ? (
          <MentionList
            attachments={attachments}
            invalidIds={invalidAttachmentIds}
            onChoose={mention}
            onClose={() => {
              blur();
              setChoosing(false);
            }}
          />
        ) : null
      }
    >
      <DocumentView
        ref={editor}
        html={EDITOR}
        onMessage={receive}
        style={{ flex: undefined, height: rpx(inputHeight) }}
      />
    </CreativeFrame>
  );
}
