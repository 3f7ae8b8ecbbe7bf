import { DocumentView, type DocumentViewHandle } from 'platform/src/webView/DocumentView';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { id, listOf, number, oneOf, or, type Read, read, record, text } from '../core/read';
import { parseJson } from '../core/records';
import { rpx } from '../core/rpx';
import { getMentionName, type MentionableFile } from './attachments';
import { createCreativeEditorHtml } from './creativeEditorHtml';
import { type EditorCall, editorCall } from './editorCall';
import { MentionList } from './MentionList';
import { findMentions } from './mentions';
import { getTokenPicture } from './tokenPicture';
import { UndoButtons } from './UndoButtons';
import { createUndoList, type Edit, findChangeEnd } from './undoList';
import { useReportedText } from './useReportedText';

const message = record({
  type: oneOf('ready', 'change', 'triggerMention', 'undo', 'redo'),
  text: or(text, ''),
  /** The files that stand in the text, by their ids. */
  mentioned: listOf(id),
  /** 'composing': an input method is still at a word. */
  edit: or(oneOf('typed', 'deleted', 'whole', 'composing'), 'whole'),
  turn: or(number, 0),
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
  /** Those whose picture the document has. */
  const pictured = useRef(new Set<string>());
  function sendPictures(fileIds: readonly string[]) {
    for (const fileId of fileIds) {
      const file = files.find((each) => each.id === fileId);
      if (!file || pictured.current.has(fileId)) continue;
      pictured.current.add(fileId);
      void getTokenPicture(file).then((uri) => call('setTokenPicture', fileId, uri));
    }
  }

  /** Counts the texts that the document was given. */
  const turn = useRef(0);
  /** How many files stand as pieces in the document. */
  const pieces = useRef(0);
  /** `caret`: for whoever is writing there. */
  function show(newText: string, caret?: number) {
    const mentions = findMentions(newText, files);
    turn.current += 1;
    pieces.current = mentions.length;
    call('setPlainText', newText, mentions, turn.current);
    if (caret !== undefined) call('setCaret', caret);
    sendPictures(mentions.map(({ assetId }) => assetId));
  }

  const showReach = () => setReach({ canUndo: steps.canGo(-1), canRedo: steps.canGo(1) });
  function keepStep(newText: string, edit: Edit) {
    steps.keep(newText, files, edit, Date.now());
    showReach();
  }
  const { shown, report } = useReportedText(value, onChange, (newText) => {
    keepStep(newText, 'whole');
    show(newText);
  });

  /** Makes pieces of the names that came in as letters. */
  function findPieces(caret?: number) {
    if (findMentions(shown.current, files).length > pieces.current) show(shown.current, caret);
  }
  const findNewPieces = useEffectEvent(() => findPieces());
  // A text may name a file before it is there.
  const names = files.map(getMentionName).join();
  useEffect(() => {
    if (names) findNewPieces();
  }, [names]);

  function takeChange({ text: newText, mentioned, edit, turn: writtenIn }: Read<typeof message>) {
    // Another text has taken the place of that one.
    if (writtenIn !== turn.current) return;
    const changeEnd = findChangeEnd(shown.current, newText);
    pieces.current = mentioned.length;
    sendPictures(mentioned);
    if (edit !== 'composing') keepStep(newText, edit);
    report(newText);
    // Nothing changes under the fingers of someone who types.
    if (edit === 'whole') findPieces(changeEnd);
  }

  function takeStep(by: -1 | 1) {
    const former = shown.current;
    // An input method may still be at its word.
    keepStep(former, 'whole');
    const newText = steps.go(by, former, files);
    showReach();
    if (newText === former) return;
    report(newText);
    show(newText, findChangeEnd(former, newText));
  }

  const isReady = useRef(false);
  /** Also after the system has ended the document: what was written is still here. */
  function fill() {
    isReady.current = true;
    pictured.current.clear();
    call('setPlaceholder', placeholder);
    show(shown.current);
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
