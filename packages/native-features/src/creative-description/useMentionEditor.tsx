import { DocumentView, type DocumentViewHandle } from 'platform/src/webView/DocumentView';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { rpx } from '../core/theme/rpx';
import { parseJson } from '../core/utils/records';
import { type Infer, id, listOf, number, oneOf, read, record, text, withDefault } from '../core/utils/schema';
import { getMentionName, type MentionableFile } from './attachments';
import { createCreativeEditorHtml } from './creativeEditorHtml';
import { createEditorDocument } from './editorDocument';
import { MentionList } from './MentionList';
import { UndoButtons } from './UndoButtons';
import { createUndoHistory, type Edit, findChangeEnd } from './undoHistory';
import { useSyncedText } from './useSyncedText';

const message = record({
  type: oneOf('ready', 'change', 'triggerMention', 'undo', 'redo'),
  text: withDefault(text, ''),
  /** The files that stand in the text, by their ids. */
  mentioned: listOf(id),
  /** 'composing': an input method is still at a word. */
  edit: withDefault(oneOf('typed', 'deleted', 'whole', 'composing'), 'whole'),
  turn: withDefault(number, 0),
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
  const [page] = useState(() => createEditorDocument((script) => view.current?.run(script)));

  const [steps] = useState(() => createUndoHistory(value));
  const [reach, setReach] = useState({ canUndo: false, canRedo: false });
  const showReach = () => setReach({ canUndo: steps.canGo(-1), canRedo: steps.canGo(1) });
  function keepStep(newText: string, edit: Edit) {
    steps.keep(newText, files, edit, Date.now());
    showReach();
  }

  const { shown, report } = useSyncedText(value, onChange, (newText) => {
    keepStep(newText, 'whole');
    page.show(newText, files);
  });

  /** Makes pieces of the names that came in as letters. */
  function findPieces(caret?: number) {
    if (page.lacksPieces(shown.current, files)) page.show(shown.current, files, caret);
  }
  const findNewPieces = useEffectEvent(() => findPieces());
  // A text may name a file before it is there.
  const names = files.map(getMentionName).join();
  useEffect(() => {
    if (names) findNewPieces();
  }, [names]);

  function takeChange(change: Infer<typeof message>) {
    if (!page.takeChange(change, files)) return;
    const { text: newText, edit } = change;
    const changeEnd = findChangeEnd(shown.current, newText);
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
    page.show(newText, files, findChangeEnd(former, newText));
  }

  function choose(isTyping = false) {
    if (files.length === 0) return onMissingFile(isTyping);
    page.call('blur');
    setChoosing(true);
  }

  function receive(posted: string) {
    const told = read(message, parseJson(posted));
    // Also after the system has ended the document: what was written is still here.
    if (told?.type === 'ready') {
      page.begin(placeholder);
      page.show(shown.current, files);
    }
    if (told?.type === 'triggerMention') choose(true);
    if (told?.type === 'change') takeChange(told);
    if (told?.type === 'undo') takeStep(-1);
    if (told?.type === 'redo') takeStep(1);
  }

  /** Goes where the caret is, or to the end as long as the document is loading. */
  function insert(inserted: string, file?: MentionableFile) {
    if (!page.isReady()) onChange(value + inserted);
    else if (file) page.call('insertToken', { attachmentId: file.id, label: inserted });
    else page.call('insertText', inserted);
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
