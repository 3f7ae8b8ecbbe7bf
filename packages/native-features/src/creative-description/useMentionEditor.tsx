import { DocumentView, type DocumentViewHandle } from 'platform/src/webView/DocumentView';
import { useRef, useState } from 'react';
import { id, listOf, number, oneOf, or, read, record, text } from '../core/read';
import { parseJson } from '../core/records';
import { rpx } from '../core/rpx';
import { getMentionName, type MentionableFile } from './attachments';
import { createCreativeEditorHtml } from './creativeEditorHtml';
import { type EditorCall, editorCall, type Mention } from './editorCall';
import { MentionList } from './MentionList';
import { getTokenPicture } from './tokenPicture';
import { useReportedText } from './useReportedText';

const message = record({
  type: oneOf('ready', 'change', 'triggerMention'),
  text: or(text, ''),
  mentions: listOf(record({ start: number, end: number, assetId: id })),
});

const NONE: readonly never[] = [];

type MentionEditorOptions = {
  value: string;
  /** Of that text. */
  mentions?: readonly Mention[];
  onChange: (text: string, mentions: readonly Mention[]) => void;
  files: readonly MentionableFile[];
  invalidIds?: readonly string[];
  /** Stands before the name of a file in the text. */
  mark?: string;
  /** There is no file to mention. */
  onMissingFile: (isTyping: boolean) => void;
  placeholder: string;
  /** In design units. */
  height: number;
  /** White space alone is a text too. */
  keepsBlanks?: boolean;
};

/** A text in which files are mentioned: typing "@" offers them, and each stands in the text as one piece. */
export function useMentionEditor({
  value,
  mentions = NONE,
  onChange,
  files,
  invalidIds = NONE,
  mark = '',
  onMissingFile,
  placeholder,
  height,
  keepsBlanks,
}: MentionEditorOptions) {
  const [html] = useState(() => createCreativeEditorHtml(rpx, keepsBlanks));
  const view = useRef<DocumentViewHandle>(null);
  const [isChoosing, setChoosing] = useState(false);
  const call: EditorCall<void> = (name, ...values) => view.current?.run(editorCall(name, ...values));

  /** Of the text that shows. */
  const shownMentions = useRef<readonly Mention[]>(NONE);
  const { shown, report } = useReportedText(
    value,
    (newText) => onChange(newText, shownMentions.current),
    (newText) => {
      shownMentions.current = mentions;
      call('setPlainText', newText, mentions);
    },
  );

  const name = (file: MentionableFile) => {
    const label = mark + getMentionName(file);
    return { attachmentId: file.id, label, text: label };
  };

  function choose(isTyping = false) {
    if (files.length === 0) return onMissingFile(isTyping);
    call('blur');
    setChoosing(true);
  }

  /** Also after the system has ended the document: what was written is still here. */
  function fill() {
    call('setPlaceholder', placeholder);
    if (shown.current) call('setPlainText', shown.current, shownMentions.current);
    const mentioned = new Set(shownMentions.current.map(({ assetId }) => assetId));
    for (const file of files)
      if (mentioned.has(file.id)) void getTokenPicture(file).then((uri) => call('setTokenPicture', file.id, uri));
  }

  function receive(posted: string) {
    const told = read(message, parseJson(posted));
    if (told?.type === 'ready') fill();
    if (told?.type === 'triggerMention') choose(true);
    if (told?.type === 'change') {
      shownMentions.current = told.mentions;
      report(told.text);
    }
  }

  async function mention(file: MentionableFile) {
    const uri = await getTokenPicture(file);
    call('insertToken', { ...name(file), uri });
    setChoosing(false);
  }

  return {
    /** Offers the files. */
    choose: () => choose(),
    paste: (pasted: string) => call('insertText', pasted),
    /** Takes a file out of the text. The names of the others may have changed by that. */
    forget(fileId: string, others: readonly MentionableFile[]) {
      call('removeTokensByAttachment', fileId);
      call('renameTokens', others.map(name));
    },
    clear() {
      shownMentions.current = NONE;
      report('');
      call('clear');
    },
    editor: (
      <DocumentView ref={view} html={html} onMessage={receive} style={{ flex: undefined, height: rpx(height) }} />
    ),
    /** Lies over the box around the text. */
    mentionList:
      isChoosing && files.length ? (
        <MentionList
          attachments={files}
          invalidIds={invalidIds}
          onChoose={mention}
          onClose={() => setChoosing(false)}
        />
      ) : null,
  };
}
