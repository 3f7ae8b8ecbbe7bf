import { DocumentView, type DocumentViewHandle } from 'platform/src/webView/DocumentView';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { id, listOf, number, oneOf, or, type Read, read, record, text } from '../core/read';
import { parseJson } from '../core/records';
import { rpx } from '../core/rpx';
import { getMentionName, type MentionableFile } from './attachments';
import { createCreativeEditorHtml } from './creativeEditorHtml';
import { type EditorCall, editorCall } from './editorCall';
import { MentionList } from './MentionList';
import { findMentions, type Mention, renameMentions } from './mentions';
import { getTokenPicture } from './tokenPicture';
import { UndoButtons } from './UndoButtons';
import { createUndoList, findChangeEnd } from './undoList';
import { useReportedText } from './useReportedText';

const message = record({
  type: oneOf('ready', 'change', 'triggerMention', 'undo', 'redo'),
  text: or(text, ''),
  mentions: listOf(record({ start: number, end: number, assetId: id })),
  /** 'composing': an input method is still at a word. */
  edit: or(oneOf('typed', 'deleted', 'whole', 'composing'), 'whole'),
});

type MentionEditorOptions = {
  value: string;
  onChange: (text: string) => void;
  files: readonly MentionableFile[];
  invalidIds?: readonly string[];
  /** Stands before the name of a file that is mentioned here. */
  mark?: string;
  /** There is no file to mention. */
  onMissingFile: (isTyping: boolean) => void;
  placeholder: string;
  /** In design units. */
  height: number;
  /** White space alone is a text too. */
  keepsBlanks?: boolean;
};

/**
 * A text in which files are mentioned: typing "@" offers them, and each stands in the text as one piece. Whatever
 * changes the text is one step that can be undone.
 */
export function useMentionEditor({
  value,
  onChange,
  files,
  invalidIds = [],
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

  const [steps] = useState(() => createUndoList(value));
  const [reach, setReach] = useState({ canUndo: false, canRedo: false });
  const showReach = () => setReach({ canUndo: steps.canGo(-1), canRedo: steps.canGo(1) });

  const show = (newText: string) => call('setPlainText', newText, findMentions(newText, files));
  const { shown, report } = useReportedText(value, onChange, show);

  /** How many files stand as pieces in the document. */
  const pieces = useRef(0);
  /** Makes pieces of the names that came in as letters. `caret`: for whoever is writing there. */
  function findPieces(caret?: number) {
    if (findMentions(shown.current, files).length <= pieces.current) return;
    show(shown.current);
    if (caret !== undefined) call('setCaret', caret);
  }
  const findNewPieces = useEffectEvent(() => findPieces());
  // A text may name a file before it is there.
  const names = files.map(getMentionName).join();
  useEffect(() => {
    if (names) findNewPieces();
  }, [names]);

  /** Those whose picture the document has. */
  const pictured = useRef(new Set<string>());
  function sendPictures(mentions: readonly Mention[]) {
    for (const { assetId } of mentions) {
      const file = files.find((each) => each.id === assetId);
      if (!file || pictured.current.has(assetId)) continue;
      pictured.current.add(assetId);
      void getTokenPicture(file).then((uri) => call('setTokenPicture', assetId, uri));
    }
  }

  function takeChange({ text: written, mentions, edit }: Read<typeof message>) {
    // A file may have gone since the document wrote this.
    const newText = renameMentions(written, mentions, files);
    const changeEnd = findChangeEnd(shown.current, newText);
    pieces.current = mentions.length;
    sendPictures(mentions);
    if (edit !== 'composing') steps.keep(newText, files, edit, Date.now());
    showReach();
    report(newText);
    if (newText !== written) show(newText);
    // Nothing changes under the fingers of someone who types.
    else if (edit === 'whole') findPieces(changeEnd);
  }

  function takeStep(by: -1 | 1) {
    const former = shown.current;
    const newText = steps.go(by, former, files);
    showReach();
    if (newText === former) return;
    show(newText);
    call('setCaret', findChangeEnd(former, newText));
  }

  const isReady = useRef(false);
  /** Also after the system has ended the document: what was written is still here. */
  function fill() {
    isReady.current = true;
    pictured.current.clear();
    call('setPlaceholder', placeholder);
    if (shown.current) show(shown.current);
  }

  function choose(isTyping = false) {
    if (files.length === 0) return onMissingFile(isTyping);
    call('blur');
    setChoosing(true);
  }

  function receive(posted: string) {
    const told = read(message, parseJson(posted));
    if (told?.type === 'ready') fill();
    if (told?.type === 'triggerMention') choose(true);
    if (told?.type === 'change') takeChange(told);
    if (told?.type === 'undo') takeStep(-1);
    if (told?.type === 'redo') takeStep(1);
  }

  /** Goes where the caret is, or to the end as long as the document is loading. */
  function insert(inserted: string, file?: MentionableFile) {
    if (!isReady.current) onChange(value + inserted);
    else if (file) call('insertToken', { attachmentId: file.id, label: inserted });
    else call('insertText', inserted);
  }

  function mention(file: MentionableFile) {
    insert(mark + getMentionName(file), file);
    setChoosing(false);
  }

  return {
    /** Offers the files. */
    choose: () => choose(),
    insert: (inserted: string) => insert(inserted),
    undoButtons: <UndoButtons {...reach} onStep={takeStep} />,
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
