import type { MentionableFile } from './attachments';
import { type EditorCall, editorCall } from './editorCall';
import { findMentions } from './mentions';
import { getTokenPicture } from './tokenPicture';

/** What the app knows of the editor's document, which it only reaches by scripts. */
export function createEditorDocument(run: (script: string) => void) {
  let isReady = false;
  /** Counts the texts that it was given. */
  let turn = 0;
  /** How many files stand in its text as pieces. */
  let pieces = 0;
  /** The files whose picture it has. */
  const pictured = new Set<string>();

  const call: EditorCall<void> = (name, ...values) => run(editorCall(name, ...values));

  function keepPieces(fileIds: readonly string[], files: readonly MentionableFile[]) {
    pieces = fileIds.length;
    for (const file of files) {
      if (!fileIds.includes(file.id) || pictured.has(file.id)) continue;
      pictured.add(file.id);
      void getTokenPicture(file).then((uri) => call('setTokenPicture', file.id, uri));
    }
  }

  return {
    call,
    isReady: () => isReady,
    /** It has loaded, perhaps anew, and is empty. */
    begin(placeholder: string) {
      isReady = true;
      pictured.clear();
      call('setPlaceholder', placeholder);
    },
    /** `caret`: for whoever is writing there. */
    show(text: string, files: readonly MentionableFile[], caret?: number) {
      const mentions = findMentions(text, files);
      turn += 1;
      call('setPlainText', text, mentions, turn);
      if (caret !== undefined) call('setCaret', caret);
      keepPieces(
        mentions.map(({ assetId }) => assetId),
        files,
      );
    },
    /** False for what was written into a text that another one has replaced. */
    takeChange(change: { turn: number; mentioned: readonly string[] }, files: readonly MentionableFile[]) {
      if (change.turn !== turn) return false;
      keepPieces(change.mentioned, files);
      return true;
    },
    /** Some files stand there only by the letters of their names. */
    lacksPieces: (text: string, files: readonly MentionableFile[]) => findMentions(text, files).length > pieces,
  };
}
