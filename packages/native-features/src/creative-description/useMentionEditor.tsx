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

const editorMessage = record({
  type: oneOf('ready', 'change', 'triggerMention', 'undo', 'redo'),
  text: withDefault(text, ''),
  mentionedIds: listOf(id),
  /** `composing`: an input method has not finished the word. */
  edit: withDefault(oneOf('typed', 'deleted', 'other', 'composing'), 'other'),
  revision: withDefault(number, 0),
});

type MentionEditorOptions = {
  value: string;
  onChange: (text: string) => void;
  files: readonly MentionableFile[];
  invalidIds?: readonly string[];
  /** Inserted before the name of a mentioned file. */
  mentionPrefix?: string;
  /** Called if there is no file to mention. `isTyping`: the user has typed "@". */
  onMissingFile: (isTyping: boolean) => void;
  placeholder: string;
  /** In design units. */
  height: number;
  /** A text of white space is not treated as empty. */
  preservesWhitespace?: boolean;
};

/** An editor whose text can mention files. They are listed after "@" is typed, and shown as tokens. */
export function useMentionEditor({
  value,
  onChange,
  files,
  invalidIds = [],
  mentionPrefix = '',
  onMissingFile,
  placeholder,
  height,
  preservesWhitespace,
}: MentionEditorOptions) {
  const [html] = useState(() => createCreativeEditorHtml(rpx, preservesWhitespace));
  const view = useRef<DocumentViewHandle>(null);
  const [isListOpen, setListOpen] = useState(false);
  const [editorDocument] = useState(() => createEditorDocument((script) => view.current?.run(script)));

  const [history] = useState(() => createUndoHistory(value));
  const [undoState, setUndoState] = useState({ canUndo: false, canRedo: false });
  const updateUndoState = () => setUndoState({ canUndo: history.canStep(-1), canRedo: history.canStep(1) });
  function recordStep(newText: string, edit: Edit) {
    history.record(newText, files, edit, Date.now());
    updateUndoState();
  }

  const { currentText, report } = useSyncedText(value, onChange, (newText) => {
    recordStep(newText, 'other');
    editorDocument.setText(newText, files);
  });

  /** Turns typed or pasted names into tokens. */
  function tokenizeMentions(caret?: number) {
    if (editorDocument.hasPlainMentions(currentText.current, files))
      editorDocument.setText(currentText.current, files, caret);
  }
  const tokenizeNewMentions = useEffectEvent(() => tokenizeMentions());
  // A text can mention a file before it is attached.
  const names = files.map(getMentionName).join();
  useEffect(() => {
    if (names) tokenizeNewMentions();
  }, [names]);

  function handleChange(change: Infer<typeof editorMessage>) {
    if (!editorDocument.acceptChange(change, files)) return;
    const { text: newText, edit } = change;
    const changeEnd = findChangeEnd(currentText.current, newText);
    if (edit !== 'composing') recordStep(newText, edit);
    report(newText);
    // Setting the text would disturb a user who is typing.
    if (edit === 'other') tokenizeMentions(changeEnd);
  }

  function undoOrRedo(by: -1 | 1) {
    const previousText = currentText.current;
    // `handleChange` does not record unfinished words of an input method.
    recordStep(previousText, 'other');
    const newText = history.step(by, previousText, files);
    updateUndoState();
    if (newText === previousText) return;
    report(newText);
    editorDocument.setText(newText, files, findChangeEnd(previousText, newText));
  }

  function openMentionList(isTyping = false) {
    if (files.length === 0) return onMissingFile(isTyping);
    editorDocument.call('blur');
    setListOpen(true);
  }

  function handleMessage(json: string) {
    const message = read(editorMessage, parseJson(json));
    // The system can end the document to free memory. It loads again, and needs the text.
    if (message?.type === 'ready') {
      editorDocument.initialize(placeholder);
      editorDocument.setText(currentText.current, files);
    }
    if (message?.type === 'triggerMention') openMentionList(true);
    if (message?.type === 'change') handleChange(message);
    if (message?.type === 'undo') undoOrRedo(-1);
    if (message?.type === 'redo') undoOrRedo(1);
  }

  /** Inserts at the caret, or at the end while the document is loading. */
  function insert(inserted: string, file?: MentionableFile) {
    if (!editorDocument.isReady()) onChange(value + inserted);
    else if (file) editorDocument.call('insertToken', { attachmentId: file.id, label: inserted });
    else editorDocument.call('insertText', inserted);
  }

  function insertMention(file: MentionableFile) {
    insert(mentionPrefix + getMentionName(file), file);
    setListOpen(false);
  }

  return {
    openMentionList: () => openMentionList(),
    insert: (inserted: string) => insert(inserted),
    undoButtons: <UndoButtons {...undoState} onStep={undoOrRedo} />,
    editor: (
      <DocumentView ref={view} html={html} onMessage={handleMessage} style={{ flex: undefined, height: rpx(height) }} />
    ),
    /** Draw it over the box around the editor. */
    mentionList:
      isListOpen && files.length ? (
        <MentionList
          attachments={files}
          invalidIds={invalidIds}
          onSelect={insertMention}
          onClose={() => setListOpen(false)}
        />
      ) : null,
  };
}
