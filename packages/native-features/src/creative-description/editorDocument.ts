import type { MentionableFile } from './attachments';
import { buildEditorCall, type EditorCall } from './editorCall';
import { findMentions } from './mentions';
import { getTokenThumbnail } from './tokenThumbnail';

/** Controls the editor's document, which the app can reach only by scripts. */
export function createEditorDocument(runScript: (script: string) => void) {
  let isReady = false;
  /** Counts the texts that the app has set. */
  let revision = 0;
  let tokenCount = 0;
  const sentThumbnailIds = new Set<string>();

  const call: EditorCall<void> = (name, ...values) => runScript(buildEditorCall(name, ...values));

  function updateTokens(fileIds: readonly string[], files: readonly MentionableFile[]) {
    tokenCount = fileIds.length;
    for (const file of files) {
      if (!fileIds.includes(file.id) || sentThumbnailIds.has(file.id)) continue;
      sentThumbnailIds.add(file.id);
      void getTokenThumbnail(file).then((uri) => call('setTokenThumbnail', file.id, uri));
    }
  }

  return {
    call,
    isReady: () => isReady,
    /** Call it each time the document has loaded, before `setText`. */
    initialize(placeholder: string) {
      isReady = true;
      sentThumbnailIds.clear();
      call('setPlaceholder', placeholder);
    },
    /** `caret`: where the user continues to write. */
    setText(text: string, files: readonly MentionableFile[], caret?: number) {
      const mentions = findMentions(text, files);
      revision += 1;
      call('setPlainText', text, mentions, revision);
      if (caret !== undefined) call('setCaret', caret);
      updateTokens(
        mentions.map(({ assetId }) => assetId),
        files,
      );
    },
    /** Returns false if the app has replaced the changed text in the meantime. */
    acceptChange(change: { revision: number; mentionedIds: readonly string[] }, files: readonly MentionableFile[]) {
      if (change.revision !== revision) return false;
      updateTokens(change.mentionedIds, files);
      return true;
    },
    /** Whether the document shows some mentions as plain text instead of tokens. */
    hasPlainMentions: (text: string, files: readonly MentionableFile[]) =>
      findMentions(text, files).length > tokenCount,
  };
}
