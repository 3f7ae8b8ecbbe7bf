import type { Mention } from './mentions';

/** The methods of the editor's document that the app calls. */
type EditorMethods = {
  setPlaceholder: (text: string) => void;
  /** `revision`: returned with each change of this text. */
  setPlainText: (text: string, mentions: readonly Mention[], revision: number) => void;
  /** Call it right after `setPlainText`. */
  setCaret: (offset: number) => void;
  insertText: (text: string) => void;
  insertToken: (token: { attachmentId: string; label: string }) => void;
  setTokenThumbnail: (attachmentId: string, uri: string) => void;
  blur: () => void;
};

/** Old engines treat these two characters as line breaks, even inside strings. */
const toScriptValue = (value: unknown) =>
  JSON.stringify(value).replace(/[\u2028\u2029]/g, (character) => `\\u${character.charCodeAt(0).toString(16)}`);

export type EditorCall<Result> = <Name extends keyof EditorMethods>(
  name: Name,
  ...values: Parameters<EditorMethods[Name]>
) => Result;

/** Builds a script that calls a method. It does nothing while the document is loading. */
export const buildEditorCall: EditorCall<string> = (name, ...values) =>
  `window.__creativeEditor && window.__creativeEditor.${name}(${values.map(toScriptValue).join()});`;
